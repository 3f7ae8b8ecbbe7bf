import { getConfig, getTheme } from '../core/config';
import { COLORS } from '../core/look';

/** Highlights, links and what is under way. A host may want its own colour here too. */
export const ACCENT = getConfig().aiComic?.useHostTheme ? getTheme().primaryTextColor : COLORS.accent;
