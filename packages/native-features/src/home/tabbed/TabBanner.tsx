import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import { useResponsiveStrategies } from '../../core/theme/responsive';
import { optimiseImg } from '../../core/utils/urls';
import type { TabPageProps } from './tabPage.types';

const HEIGHT = 263;

type BannerPlace = Pick<TabPageProps, 'tabConfig' | 'insets' | 'navigationHeight'>;

/** The banner runs up to the screen's upper edge. A tab without one begins below the row of tabs. */
export function useTabBanner({ tabConfig, insets, navigationHeight }: BannerPlace) {
  const { rpx } = useResponsiveStrategies().fluidMedia;
  const address = tabConfig.banner_items[0]?.banner_image?.trim() ?? '';
  return { address, height: address ? rpx(HEIGHT) + insets.top : navigationHeight };
}

export function TabBanner({ address, height }: ReturnType<typeof useTabBanner>) {
  const { rpx, width } = useResponsiveStrategies().fluidMedia;
  if (!address) return <View style={{ height }} />;
  return (
    <Picture
      source={optimiseImg(address, width)}
      contentFit="cover"
      // What a low status bar cuts off is the part beneath the tabs.
      contentPosition="bottom"
      style={{ width: '100%', height, marginBottom: rpx(30) }}
    />
  );
}
