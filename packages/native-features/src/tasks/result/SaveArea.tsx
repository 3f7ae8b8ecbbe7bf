import { StyleSheet, View } from 'react-native';
import { AiNotice } from '../../components/AiNotice';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { useNativeFeaturesTheme } from '../../core/config';
import { LONG_DEBOUNCE_MS } from '../../core/navigation/pressFilter';
import { rpx } from '../../core/theme/rpx';
import { SaveButton } from '../../media/SaveButton';
import type { TaskResult } from './taskResult';

function getSaveLabel({ images }: TaskResult) {
  if (!images) return '保存视频';
  return images.length > 1 ? `保存 ${images.length} 张图片` : '保存当前图片';
}

type SaveAreaProps = { result: TaskResult; isSaved: boolean; onSave: () => void; onPromote: () => void };

export function SaveArea({ result, isSaved, onSave, onPromote }: SaveAreaProps) {
  const { dialog } = useNativeFeaturesTheme();
  return (
    <View style={styles.area}>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <SaveButton text={getSaveLabel(result)} width="100%" isSaved={isSaved} onSave={onSave} />
        </View>
        {result.canPromote ? (
          <PressableDebounce
            accessibilityRole="button"
            delay={LONG_DEBOUNCE_MS}
            style={styles.button}
            onPress={onPromote}
          >
            <LinearButton
              text="去推广"
              width="100%"
              pressable={false}
              colors={dialog.secondaryButtonColors}
              textStyle={{ color: dialog.secondaryButtonTextColor }}
            />
          </PressableDebounce>
        ) : null}
      </View>
      <AiNotice />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: rpx(16), paddingTop: rpx(20) },
  buttons: { flexDirection: 'row', gap: rpx(22) },
  button: { flex: 1 },
});
