import { createLayoutUnit } from '../../core/theme/layoutUnit';

export const sheetRpx = createLayoutUnit('videoRemix');
