import { getDialogsConfig } from '../core/config';
import { COLORS } from '../core/theme/designTokens';

/** The colour of selected items in sheets and panels. Host apps can set one for all of them. */
export const getAccentColor = (defaultColor: string = COLORS.accent) =>
  getDialogsConfig().selectedTextColor ?? defaultColor;
