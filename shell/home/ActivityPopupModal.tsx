import { router } from 'expo-router';
import { Layer } from 'native-features/src/components/layers/Layer';
import { PressableDebounce } from 'native-features/src/components/PressableDebounce';
import type { ActivityPopupConfig } from 'native-features/src/core/api/systemApi';
import { openPage } from 'native-features/src/core/navigation/openPage';
import { hasPage } from 'native-features/src/core/navigation/pageRegistry';
import { bang } from 'native-features/src/core/reports/bang';
import { COLORS } from 'native-features/src/core/theme/designTokens';
import { useResponsiveStrategies } from 'native-features/src/core/theme/responsive';
import { showToast } from 'native-features/src/core/toast';
import { Picture } from 'platform/src/picture/Picture';
import { useEffect } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import { useActivityPopupStore } from './useActivityPopupStore';

export const ActivityJumpType = { H5_BROWSER: 1, H5_IN_APP: 2, INNER_PAGE: 3, EXTERNAL_APP: 4 } as const;
export const ActivityScreenType = { HALF: 1, FULL: 2 } as const;

const HALF_SIZE = { width: 300, height: 400 };
const FULL_SIZE = { width: 600, height: 800 };

const report = (actionID: 'show' | 'click', { id }: ActivityPopupConfig) =>
  bang({ actionID, type: 'window', pageName: 'home', column1: String(id ?? '') });

function openTarget({ pop_jump_url: target, jump_type: jumpType }: ActivityPopupConfig) {
  if (!target) return;
  if (jumpType === ActivityJumpType.INNER_PAGE) {
    if (hasPage(target)) openPage({ pathname: target });
    else showToast('敬请期待');
  }
  if (jumpType === ActivityJumpType.H5_IN_APP) router.push({ pathname: '/webview', params: { uri: target } });
  if (jumpType === ActivityJumpType.H5_BROWSER || jumpType === ActivityJumpType.EXTERNAL_APP)
    Linking.openURL(target).catch((error: unknown) => console.warn('The activity could not be opened', error));
}

/** Shows the image of a current activity above all tabs. */
export function ActivityPopupModal() {
  const { visible, popupConfig } = useActivityPopupStore();
  return visible && popupConfig?.pop_img_url ? <ActivityPopup config={popupConfig} /> : null;
}

function ActivityPopup({ config }: { config: ActivityPopupConfig }) {
  const hide = useActivityPopupStore((state) => state.hide);
  const { rpx } = useResponsiveStrategies().fixedContent;
  const size = config.screen_type === ActivityScreenType.FULL ? FULL_SIZE : HALF_SIZE;

  useEffect(() => {
    report('show', config);
  }, [config]);

  const open = () => {
    report('click', config);
    hide();
    openTarget(config);
  };

  return (
    <Layer label="活动" onBack={hide}>
      <View style={styles.layer}>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="关闭活动"
          style={StyleSheet.absoluteFill}
          onPress={hide}
        />
        <PressableDebounce accessibilityRole="button" accessibilityLabel="查看活动" onPress={open}>
          <Picture
            source={config.pop_img_url}
            style={{ width: rpx(size.width), height: rpx(size.height) }}
            onError={hide}
          />
        </PressableDebounce>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.scrim },
});
