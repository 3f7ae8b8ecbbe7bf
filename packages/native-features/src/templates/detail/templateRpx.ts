import { createLayoutUnit } from '../../core/look/layoutUnit';

export const rpx = createLayoutUnit('templateDetail');
