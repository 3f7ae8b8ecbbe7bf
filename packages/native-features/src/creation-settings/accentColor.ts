import { getDialogsConfig } from '../core/config';
import { COLORS } from '../core/theme/designTokens';

/** What is chosen in sheets and panels: a host may want all of it in one colour. */
export const getAccentColor = (usual: string = COLORS.accent) => getDialogsConfig().selectedTextColor ?? usual;
