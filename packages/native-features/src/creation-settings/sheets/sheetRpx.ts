import { createLayoutUnit } from '../../core/look/layoutUnit';

export const sheetRpx = createLayoutUnit('videoRemix');
