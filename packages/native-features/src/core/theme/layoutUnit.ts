import { getConfig } from '../config';
import { createResponsiveRpx } from './responsive';
import { getWindowWidth, rpx } from './rpx';

/** `rpx` for pages with a `layoutVariant`. The legacy layout has no maximum width. */
export const createLayoutUnit = (section: 'videoRemix' | 'videoGen' | 'templateDetail') => (length: number) =>
  getConfig()[section]?.layoutVariant === 'legacy' ? createResponsiveRpx(getWindowWidth())(length) : rpx(length);
