import { StyleSheet, View } from 'react-native';
import { HotCases } from '../components/hotCases/HotCases';
import { TopicTags } from '../components/TopicTags';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const noop = () => {};

/** Placeholder of the form until its config has loaded. */
export const StoryLoading = () => (
  <View aria-busy accessibilityLabel="故事页面加载中" pointerEvents="none" style={styles.page}>
    <TopicTags onTagPress={noop} />
    <HotCases onCasePress={noop} />
    <View style={[styles.block, styles.text]} />
    <View style={styles.row}>
      <View style={[styles.block, styles.option]} />
      <View style={[styles.block, styles.option]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { gap: rpx(36), paddingHorizontal: rpx(30), paddingVertical: rpx(16) },
  block: { borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  text: { height: rpx(420) },
  row: { flexDirection: 'row', gap: rpx(20) },
  option: { flex: 1, height: rpx(96) },
});
