import { openPage } from '../core/openPage';

/** As `from` it tells the copy's pages that they were opened to fill in a presenter's video, and give their text back. */
export const COPYWRITING_FLOW_FROM = { VIDEO_GEN: 'videoGen' } as const;

const params = { from: COPYWRITING_FLOW_FROM.VIDEO_GEN };

export const openCopywritingEdit = () => openPage({ pathname: '/(copywriting)/edit', params });
export const openCopywritingExtract = () => openPage({ pathname: '/(copywriting)/extract', params });
