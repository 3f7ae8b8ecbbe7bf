import { getDialogsConfig } from '../../core/config';
import { COLORS } from '../../core/look';

export const getAccentColor = () => getDialogsConfig().selectedTextColor ?? COLORS.accent;
