import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AiNotice } from '../components/AiNotice';
import { LinearButton } from '../components/LinearButton';
import { Warning } from '../components/Warning';
import { rpx } from '../core/theme/rpx';

type StepFooterProps = {
  text: string;
  disabled: boolean;
  onPress: () => void;
  /** Set while it is unknown whether the service has received the last submission. The button then only checks that. */
  onVerify?: () => unknown;
  /** Shown above the button. */
  children?: ReactNode;
};

/** The button of a step, below its scrolling content. */
export const StepFooter = ({ children, onVerify, ...button }: StepFooterProps) => (
  <View style={styles.footer}>
    {onVerify ? <Warning text="网络不稳定，暂时无法确认是否已经开始生成" /> : children}
    <LinearButton {...(onVerify ? { text: '重新查询生成结果', onPress: onVerify } : button)} width="100%" />
    <AiNotice />
  </View>
);

const styles = StyleSheet.create({ footer: { gap: rpx(16), paddingHorizontal: rpx(30), paddingTop: rpx(16) } });
