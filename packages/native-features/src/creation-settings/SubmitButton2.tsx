import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { SubmitButtonRow } from './SubmitButtonRow';
import { type SubmitKind, type SubmitPressOptions, useSubmitPress } from './useSubmitPress';

type SubmitButton2Props = SubmitPressOptions & {
  submitText: string;
  /** Adds a second button. */
  secondaryText?: string;
  /** False while the page can't submit yet, because its parameters are still loading. */
  paramsReady?: boolean;
  /** Less space above the buttons. */
  stableButtonLayout?: boolean;
  /** The width of each button. */
  bottonWidth?: number;
  style?: StyleProp<ViewStyle>;
};

/** Like `SubmitButton`, for pages that first load their parameters from the service. */
export function SubmitButton2({
  submitText,
  secondaryText,
  paramsReady = true,
  stableButtonLayout = false,
  bottonWidth,
  style,
  onHandleNext,
  ...options
}: SubmitButton2Props) {
  function submitIfReady(kind: SubmitKind) {
    if (paramsReady) onHandleNext?.(kind);
    else showToast('正在加载参数配置，请稍候');
  }
  const press = useSubmitPress({ ...options, onHandleNext: submitIfReady });
  return (
    <SubmitButtonRow
      primary={{ text: submitText, width: bottonWidth ?? rpx(secondaryText ? 332 : 710) }}
      secondary={secondaryText ? { text: secondaryText, width: bottonWidth ?? rpx(332) } : undefined}
      onPress={press}
      style={[stableButtonLayout && styles.stable, style]}
    />
  );
}

const styles = StyleSheet.create({ stable: { paddingTop: rpx(10) } });
