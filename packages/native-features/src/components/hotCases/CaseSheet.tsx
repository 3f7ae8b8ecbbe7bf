import type { Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveWindow } from '../../core/theme/responsive';
import { rpx } from '../../core/theme/rpx';
import { SectionHeading } from '../SectionHeading';
import { Text } from '../Text';
import { Thumbnails } from '../Thumbnails';
import { VideoPlayerController } from '../video/VideoPlayerController';
import { ExampleSheet, type ExampleSheetHandle } from './ExampleSheet';

type VideoCase = { cover_url: string; video_url: string; prompt: string };

type CaseSheetProps<Case> = {
  ref?: Ref<ExampleSheetHandle<Case>>;
  /** Without it, no images are shown. */
  pictureTitle?: string;
  /** The images that the video was created from. An undefined one shows a placeholder. */
  getPictures?: (example: Case) => readonly (string | undefined)[];
  promptTitle?: string;
  actionText?: string;
  onTry: (example: Case) => void;
};

/** Shows an example video, and the images and prompt that it was created from. */
export const CaseSheet = <Case extends VideoCase & { product_image?: string }>({
  ref,
  pictureTitle,
  getPictures = ({ product_image }) => [product_image],
  promptTitle = '创意描述',
  actionText = '去试试',
  onTry,
}: CaseSheetProps<Case>) => (
  <ExampleSheet ref={ref} actionText={actionText} onAction={onTry}>
    {(example) => (
      <ScrollView showsVerticalScrollIndicator={false} style={styles.body} contentContainerStyle={styles.content}>
        {pictureTitle ? (
          <>
            <SectionHeading title={pictureTitle} />
            <Thumbnails pictures={getPictures(example)} />
          </>
        ) : null}
        {example.prompt ? (
          <>
            <SectionHeading title={promptTitle} />
            <ScrollView nestedScrollEnabled style={styles.prompt}>
              <Text selectable style={styles.text}>
                {example.prompt}
              </Text>
            </ScrollView>
          </>
        ) : null}
        <SectionHeading title="成片效果" />
        {example.video_url ? <CaseVideo {...example} /> : <Text style={styles.text}>暂无成片预览</Text>}
      </ScrollView>
    )}
  </ExampleSheet>
);

function CaseVideo({ video_url, cover_url }: VideoCase) {
  const { height } = useResponsiveWindow();
  // Shrinks on small screens, so that the whole sheet fits without scrolling.
  const availableHeight = Math.max(height - rpx(OTHER_HEIGHT), rpx(300));
  return (
    <View style={[styles.video, { height: Math.min(rpx(588), availableHeight) }]}>
      <VideoPlayerController uri={video_url} coverUrl={cover_url} style={styles.player} />
    </View>
  );
}

/** Height of everything except the video: the rest of the sheet, and the gap above it. In design units. */
const OTHER_HEIGHT = 900;

const styles = StyleSheet.create({
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: rpx(12) },
  prompt: { flexGrow: 0, flexShrink: 0, maxHeight: rpx(240) },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42), color: COLORS.softText },
  video: {
    alignItems: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.black,
  },
  player: { width: rpx(340), height: '100%', borderRadius: 0 },
});
