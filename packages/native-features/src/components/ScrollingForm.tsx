import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { rpx } from '../core/theme/rpx';
import { useCanScroll } from './dragGrid/useCanScroll';

/** Scrolls the sections of a form, and keeps the focused field above the keyboard. */
export const ScrollingForm = ({ contentContainerStyle, ...props }: ComponentProps<typeof KeyboardAwareScrollView>) => (
  <KeyboardAwareScrollView
    scrollEnabled={useCanScroll()}
    keyboardShouldPersistTaps="handled"
    showsVerticalScrollIndicator={false}
    contentContainerStyle={[styles.sections, contentContainerStyle]}
    {...props}
  />
);

const styles = StyleSheet.create({
  sections: { gap: rpx(36), paddingHorizontal: rpx(30), paddingTop: rpx(20), paddingBottom: rpx(40) },
});
