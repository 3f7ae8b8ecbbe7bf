import { createLayoutUnit } from '../../core/layoutUnit';

export const sheetRpx = createLayoutUnit('videoRemix');
