import { rpx } from '../../core/theme/rpx';
import { AnimatedLoading } from '../loading/AnimatedLoading';

export const RefreshIndicator = ({ size = rpx(40) }: { size?: number }) => (
  <AnimatedLoading style={{ width: size, height: size }} />
);
