import { getConfig, getTheme } from '../core/config';
import { COLORS } from '../core/theme/designTokens';

/** A host may want its own colours and pictures here too. */
export const isHostThemed = getConfig().aiComic?.useHostTheme === true;

/** Highlights, links and what is under way. */
export const ACCENT = isHostThemed ? getTheme().primaryTextColor : COLORS.accent;
