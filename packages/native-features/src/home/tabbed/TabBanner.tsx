import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import { useResponsiveStrategies } from '../../core/theme/responsive';
import { optimiseImg } from '../../core/utils/urls';
import type { TabPageProps } from './tabPage.types';

const HEIGHT = 263;

type TabBannerProps = Pick<TabPageProps, 'tabConfig' | 'insets' | 'navigationHeight'>;

/** The banner starts at the top of the screen. The content of a tab without a banner starts below the row of tabs. */
export function useTabBanner({ tabConfig, insets, navigationHeight }: TabBannerProps) {
  const { rpx } = useResponsiveStrategies().fluidMedia;
  const url = tabConfig.banner_items[0]?.banner_image?.trim() ?? '';
  return { url, height: url ? rpx(HEIGHT) + insets.top : navigationHeight };
}

export function TabBanner({ url, height }: ReturnType<typeof useTabBanner>) {
  const { rpx, width } = useResponsiveStrategies().fluidMedia;
  if (!url) return <View style={{ height }} />;
  return (
    <Picture
      source={optimiseImg(url, width)}
      contentFit="cover"
      // Crops the top of the image, which is behind the tabs.
      contentPosition="bottom"
      style={{ width: '100%', height, marginBottom: rpx(30) }}
    />
  );
}
