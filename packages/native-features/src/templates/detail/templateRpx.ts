import { createLayoutUnit } from '../../core/theme/layoutUnit';

export const templateRpx = createLayoutUnit('templateDetail');
