import { Picture } from 'platform/src/picture/Picture';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { FramedButton } from './FramedButton';
import { LinearButton } from './LinearButton';
import { Text } from './Text';

export type EmptyStateProps = {
  /** Only for whole pages, not for sections. */
  picture?: ImageRequireSource;
  title: string;
  hint?: string;
  /** A button that helps, such as a retry. */
  action?: { text: string; onPress: () => void };
};

/** Shown in a page, section or list without content. */
export const EmptyState = ({ picture, title, hint, action }: EmptyStateProps) => (
  <View style={[styles.view, picture ? styles.large : null]}>
    {picture ? <Picture source={picture} contentFit="cover" style={styles.picture} /> : null}
    <Text style={styles.title}>{title}</Text>
    {hint ? <Text style={styles.hint}>{hint}</Text> : null}
    {action && picture ? <LinearButton {...action} width={rpx(360)} height={rpx(88)} style={styles.button} /> : null}
    {action && !picture ? <FramedButton {...action} isSmall style={styles.sectionButton} /> : null}
  </View>
);

const styles = StyleSheet.create({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: rpx(60) },
  // Content slightly above the middle looks centred.
  large: { paddingBottom: rpx(240) },
  picture: { width: rpx(320), height: rpx(240), marginBottom: rpx(32) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(46), textAlign: 'center' },
  hint: {
    marginTop: rpx(8),
    color: COLORS.quietText,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(40),
    textAlign: 'center',
  },
  button: { marginTop: rpx(40) },
  // Less prominent, as the page may have a main button of its own.
  sectionButton: { marginTop: rpx(24) },
});
