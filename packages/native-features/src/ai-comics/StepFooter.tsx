import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AiNotice } from '../components/AiNotice';
import { LinearButton } from '../components/LinearButton';
import { rpx } from '../core/rpx';

type StepFooterProps = {
  text: string;
  disabled: boolean;
  onPress: () => void;
  /** Above the button. */
  children?: ReactNode;
};

/** Stays in reach below what scrolls. */
export const StepFooter = ({ children, ...button }: StepFooterProps) => (
  <View style={styles.footer}>
    {children}
    <LinearButton {...button} width="100%" />
    <AiNotice />
  </View>
);

const styles = StyleSheet.create({ footer: { gap: rpx(16), paddingHorizontal: rpx(30), paddingTop: rpx(16) } });
