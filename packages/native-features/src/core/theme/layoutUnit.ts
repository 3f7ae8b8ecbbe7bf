import { getConfig } from '../config';
import { createResponsiveRpx } from './responsive';
import { getWindowWidth, rpx } from './rpx';

/** The length unit of pages that a host may lay out the legacy way: then they grow with the window without a limit. */
export const createLayoutUnit = (section: 'videoRemix' | 'videoGen' | 'templateDetail') => (length: number) =>
  getConfig()[section]?.layoutVariant === 'legacy' ? createResponsiveRpx(getWindowWidth())(length) : rpx(length);
