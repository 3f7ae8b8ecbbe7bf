import { ScrollView, StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { Page } from '../../components/Page';
import { Text } from '../../components/Text';
import { openPage, replaceTopPage } from '../../core/navigation/openPage';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { bang } from '../../core/reports/bang';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { MediaPage } from '../../templates/detail/MediaPage';
import { getOriginalVideo, parseShopPreviewItem, type ShopPreviewItem } from '../shopPreviewItem';
import { findExampleTool } from './exampleTool';
import { ReplicateComparison } from './ReplicateComparison';

/** AI电商 and 爆款复刻: shows an example from the feeds, and opens the tool that creates a similar video. */
export function ShopPreview() {
  const { item, clipType } = useRouteParams<'item' | 'clipType'>();
  const example = parseShopPreviewItem(item, clipType);
  const isReplicated = example.effectiveClipType === TASK_TYPES.HOT_VIDEO_REPLICATE;

  function openTool() {
    const tool = findExampleTool(example, item);
    if (!tool) return showToast('敬请期待');
    const { pageName, route, keepsExampleOpen } = tool;
    if (pageName) bang({ pageName, actionID: 'click', type: 'tab', column1: String(example.id) });
    (keepsExampleOpen ? openPage : replaceTopPage)(route);
  }
  return (
    <Page title={isReplicated ? '爆款复刻' : 'AI电商'}>
      {isReplicated ? <ReplicatedExample example={example} /> : <SingleExample example={example} />}
      <LinearButton text="立即做同款" width={rpx(710)} style={styles.button} onPress={openTool} />
    </Page>
  );
}

const ReplicatedExample = ({ example }: { example: ShopPreviewItem }) => (
  <ReplicateComparison
    original={getOriginalVideo(example)}
    replica={{ videoUri: example.video_url, coverUri: example.cover_url }}
    productImage={example.product_image}
  />
);

function SingleExample({ example }: { example: ShopPreviewItem }) {
  const { video_url, cover_url, title, prompt, effectiveClipType } = example;
  return (
    <>
      <View style={styles.video}>
        <MediaPage item={{ video_url, thumb_url: cover_url }} isPlaying />
      </View>
      {title ? (
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      ) : null}
      {prompt || effectiveClipType === TASK_TYPES.DRAMA_SHOP ? (
        <View style={styles.script}>
          <Text style={styles.label}>创意脚本</Text>
          <ScrollView style={styles.prompt}>
            <Text selectable style={styles.promptText}>
              {prompt || '（暂无脚本）'}
            </Text>
          </ScrollView>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  video: { flex: 1, backgroundColor: COLORS.black },
  title: {
    marginTop: rpx(24),
    marginHorizontal: rpx(30),
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.heading),
    lineHeight: rpx(44),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  script: { gap: rpx(12), marginTop: rpx(24), marginHorizontal: rpx(30) },
  label: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  prompt: { flexGrow: 0, maxHeight: rpx(180) },
  promptText: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(40) },
  button: { alignSelf: 'center', marginTop: rpx(24), marginBottom: rpx(32) },
});
