import { createLayoutUnit } from '../../core/look/layoutUnit';

export const templateRpx = createLayoutUnit('templateDetail');
