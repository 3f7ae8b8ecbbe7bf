import { StyleSheet, View } from 'react-native';
import { SettingsItem } from '../components/SettingsItem';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { PickedMediaAsset } from '../media/mediaKinds';
import { AudioFileInput } from '../voices/AudioFileInput';

type AudioInputProps = { value?: PickedMediaAsset; onChange: (audio?: PickedMediaAsset) => void };

/** Selects a reference audio file for the video. */
export const AudioInput = (props: AudioInputProps) => (
  <View style={styles.box}>
    <AudioFileInput
      {...props}
      name="参考音频"
      renderTrigger={({ onPress }) => <SettingsItem title="参考音频" hideBorderBottom onPress={onPress} />}
    />
  </View>
);

const styles = StyleSheet.create({
  box: { paddingHorizontal: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
});
