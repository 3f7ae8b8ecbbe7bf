import type { Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { SectionHeading } from '../SectionHeading';
import { Text } from '../Text';
import { Thumbnails } from '../Thumbnails';
import { VideoPlayerController } from '../video/VideoPlayerController';
import { ExampleSheet, type ExampleSheetHandle } from './ExampleSheet';

type FilmedCase = { cover_url: string; video_url: string; prompt: string };

type CaseSheetProps<Case> = {
  ref?: Ref<ExampleSheetHandle<Case>>;
  /** Without it no pictures show. */
  pictureTitle?: string;
  /** What the video was made of. A missing address leaves its place empty. */
  getPictures?: (example: Case) => readonly (string | undefined)[];
  promptTitle?: string;
  actionText?: string;
  onTry: (example: Case) => void;
};

/** How a finished video was made, and what became of it. */
export const CaseSheet = <Case extends FilmedCase & { product_image?: string }>({
  ref,
  pictureTitle,
  getPictures = ({ product_image }) => [product_image],
  promptTitle = '创意描述',
  actionText = '去试试',
  onTry,
}: CaseSheetProps<Case>) => (
  <ExampleSheet ref={ref} actionText={actionText} onAction={onTry}>
    {(example) => (
      <View style={styles.content}>
        {pictureTitle ? (
          <>
            <SectionHeading title={pictureTitle} />
            <Thumbnails pictures={getPictures(example)} />
          </>
        ) : null}
        {example.prompt ? (
          <>
            <SectionHeading title={promptTitle} />
            <ScrollView style={styles.prompt}>
              <Text selectable style={styles.text}>
                {example.prompt}
              </Text>
            </ScrollView>
          </>
        ) : null}
        <SectionHeading title="成片效果" />
        {example.video_url ? (
          <View style={styles.film}>
            <VideoPlayerController uri={example.video_url} coverUrl={example.cover_url} style={styles.player} />
          </View>
        ) : (
          <Text style={styles.text}>暂无成片预览</Text>
        )}
      </View>
    )}
  </ExampleSheet>
);

const styles = StyleSheet.create({
  content: { flexShrink: 1, gap: rpx(12) },
  prompt: { flexGrow: 0, flexShrink: 0, maxHeight: rpx(240) },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42), color: COLORS.softText },
  // Gets smaller on a low screen, so that all is in view at once.
  film: {
    height: rpx(588),
    flexShrink: 1,
    alignItems: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.black,
  },
  player: { width: rpx(340), height: '100%', borderRadius: 0 },
});
