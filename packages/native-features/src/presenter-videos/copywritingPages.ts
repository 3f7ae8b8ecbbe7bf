import { listOpenPages } from '../core/navigation/navigationStack';
import { openPage, openStack, type PageRoute } from '../core/navigation/openPage';
import type { PagePath } from '../core/navigation/pageRegistry';

/**
 * As `from` it tells the copy's pages that they were opened to fill in a presenter's video, and give their text back.
 */
export const COPYWRITING_FLOW_FROM = { VIDEO_GEN: 'videoGen' } as const;

const params = { from: COPYWRITING_FLOW_FROM.VIDEO_GEN };

const EDIT: PageRoute = { pathname: '/(copywriting)/edit', params };

export const openCopywritingEdit = () => openPage(EDIT);
/** Above the page that takes what was extracted. */
export const openCopywritingExtract = () => openStack([EDIT, { pathname: '/(copywriting)/extract', params }]);

/** Whether the page in front can give its text back there. Whoever has loaded it anew has nothing below. */
export const isBelow = (page: PagePath) => listOpenPages().at(-2)?.address === page;
