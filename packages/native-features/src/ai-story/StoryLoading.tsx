import { StyleSheet, View } from 'react-native';
import { HotCases } from '../components/hotCases/HotCases';
import { TopicTags } from '../components/TopicTags';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

const none = () => {};

/** The page before it knows what to ask for. */
export const StoryLoading = () => (
  <View aria-busy accessibilityLabel="故事页面加载中" pointerEvents="none" style={styles.page}>
    <TopicTags onTagPress={none} />
    <HotCases onCasePress={none} />
    <View style={[styles.block, styles.text]} />
    <View style={styles.row}>
      <View style={[styles.block, styles.choice]} />
      <View style={[styles.block, styles.choice]} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { gap: rpx(36), paddingHorizontal: rpx(30), paddingVertical: rpx(16) },
  block: { borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  text: { height: rpx(420) },
  row: { flexDirection: 'row', gap: rpx(20) },
  choice: { flex: 1, height: rpx(96) },
});
