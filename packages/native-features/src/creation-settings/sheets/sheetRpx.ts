import { getConfig } from '../../core/config';
import { createResponsiveRpx } from '../../core/responsive';
import { getWindowWidth, rpx } from '../../core/rpx';

/** The unit of the option sheets. In the legacy layout it grows with the window without a limit. */
export const sheetRpx = (length: number) =>
  getConfig().videoRemix?.layoutVariant === 'legacy' ? createResponsiveRpx(getWindowWidth())(length) : rpx(length);
