import { listOpenPages } from '../core/navigation/navigationStack';
import { openPage, openStack, type PageRoute } from '../core/navigation/openPage';
import type { PagePath } from '../core/navigation/pageRegistry';

/** Values of the parameter `from`. `VIDEO_GEN`: the form of a presenter video, to which the pages return their text. */
export const COPYWRITING_FLOW_FROM = { VIDEO_GEN: 'videoGen' } as const;

const params = { from: COPYWRITING_FLOW_FROM.VIDEO_GEN };

const EDIT_PAGE: PageRoute = { pathname: '/(copywriting)/edit', params };

export const openCopywritingEdit = () => openPage(EDIT_PAGE);
/** Also opens the edit page below, which receives the extracted text. */
export const openCopywritingExtract = () => openStack([EDIT_PAGE, { pathname: '/(copywriting)/extract', params }]);

/** Whether the page in front can return its text to `path`. False after a reload, which closes the pages below. */
export const isPreviousPage = (path: PagePath) => listOpenPages().at(-2)?.path === path;
