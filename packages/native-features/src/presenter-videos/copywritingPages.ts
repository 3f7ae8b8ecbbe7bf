import type { PageAddress } from '../core/pages/builtPages';
import { openInOrder, openPage, type PageRoute } from '../core/pages/openPage';
import { listOpenPages } from '../core/pages/openPages';

/**
 * As `from` it tells the copy's pages that they were opened to fill in a presenter's video, and give their text back.
 */
export const COPYWRITING_FLOW_FROM = { VIDEO_GEN: 'videoGen' } as const;

const params = { from: COPYWRITING_FLOW_FROM.VIDEO_GEN };

const EDIT: PageRoute = { pathname: '/(copywriting)/edit', params };

export const openCopywritingEdit = () => openPage(EDIT);
/** Above the page that takes what was extracted. */
export const openCopywritingExtract = () => openInOrder([EDIT, { pathname: '/(copywriting)/extract', params }]);

/** Whether the page in front can give its text back there. Whoever has loaded it anew has nothing below. */
export const isBelow = (page: PageAddress) => listOpenPages().at(-2)?.address === page;
