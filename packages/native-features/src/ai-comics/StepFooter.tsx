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
  /** While nobody knows what has become of the last press, another one may only look. */
  lookAgain?: () => unknown;
  /** Above the button. */
  children?: ReactNode;
};

/** Stays in reach below what scrolls. */
export const StepFooter = ({ children, lookAgain, ...button }: StepFooterProps) => (
  <View style={styles.footer}>
    {lookAgain ? <Warning text="网络不稳定，暂时无法确认是否已经开始生成" /> : children}
    <LinearButton {...(lookAgain ? { text: '重新查询生成结果', onPress: lookAgain } : button)} width="100%" />
    <AiNotice />
  </View>
);

const styles = StyleSheet.create({ footer: { gap: rpx(16), paddingHorizontal: rpx(30), paddingTop: rpx(16) } });
