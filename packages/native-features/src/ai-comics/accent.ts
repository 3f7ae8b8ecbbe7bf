import { getConfig, getTheme } from '../core/config';
import { COLORS } from '../core/theme/designTokens';

/** Host apps can use their theme in AI漫画 too. */
export const isHostThemed = getConfig().aiComic?.useHostTheme === true;

export const ACCENT = isHostThemed ? getTheme().primaryTextColor : COLORS.accent;
