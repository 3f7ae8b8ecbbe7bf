import { createLayoutUnit } from '../../core/layoutUnit';

export const rpx = createLayoutUnit('templateDetail');
