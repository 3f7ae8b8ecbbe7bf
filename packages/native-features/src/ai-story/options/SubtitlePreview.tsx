import { useQuery } from '@tanstack/react-query';
import { LinearGradient } from 'expo-linear-gradient';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveWindow } from '../../core/theme/responsive';
import { rpx } from '../../core/theme/rpx';
import { getFontFace, loadFont } from '../../creation-settings/fontFiles';
import { getProportion } from '../../video-models/videoParams';
import type { StorySubtitleStyle } from '../storyApi';
import type { StorySubtitleSettings } from '../storyDraft';
import { useStoryState } from '../storyStore';
import { findSubtitle, hasSubtitles, type StoryNarration } from '../storySubtitles';

const USUAL_RATIO = '9:16';
/** Font sizes are meant for a frame of this width. */
const FRAME_WIDTH = 375;

type Place = { y_ratio: number; anchor: string };
const AT_BOTTOM: Place = { y_ratio: 0.95, anchor: 'bottom_center' };
/** For positions that say nothing more than their name. */
const PLACES: { [position: string]: Place | undefined } = {
  top: { y_ratio: 0.05, anchor: 'top_center' },
  center: { y_ratio: 0.5, anchor: 'center' },
};
/** How far the text stands above its line. */
const LIFTS: { [anchor: string]: string | undefined } = { top_center: '0%', center: '-50%' };

/** The face to draw the style with, once its file is there. */
function useSubtitleFace({ style_id, font_file_url = '' }: Partial<StorySubtitleStyle> = {}) {
  return useQuery({
    queryKey: ['subtitleFace', style_id, font_file_url],
    queryFn: async () => {
      const font = { font_family: `story-${style_id}`, font_url: font_file_url };
      await loadFont(font);
      return getFontFace(font);
    },
    enabled: font_file_url !== '',
  });
}

type SubtitlePreviewProps = { narration: StoryNarration; subtitle: StorySubtitleSettings };

/** A frame of the film with a line of subtitles. */
export function SubtitlePreview({ narration, subtitle }: SubtitlePreviewProps) {
  const window = useResponsiveWindow();
  const ratio = useStoryState(({ video }) => video?.ratio) || USUAL_RATIO;
  const { style, place } = findSubtitle(narration, subtitle);
  const face = useSubtitleFace(style);

  const proportion = getProportion(ratio) ?? 9 / 16;
  // Leaves room for the choices below, so that their effect is seen at once.
  const room = Math.max(rpx(320), window.height * 0.9 - rpx(960));
  const height = Math.min(rpx(580) / proportion, room);
  const width = height * proportion;
  const fontSize = (subtitle.font_size_px / FRAME_WIDTH) * width;
  const { y_ratio, anchor } = PLACES[subtitle.position] ?? AT_BOTTOM;
  const background =
    narration.subtitle_background_image_urls[ratio] ||
    (ratio === USUAL_RATIO ? narration.subtitle_background_image_url : undefined);
  return (
    <View style={styles.block}>
      <LinearGradient
        colors={['#334641', '#192923']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={[styles.frame, { width, height }]}
      >
        {background ? <Picture source={background} contentFit="cover" /> : null}
        {hasSubtitles(style) ? (
          <Text
            style={[
              styles.text,
              {
                left: ((place?.x_ratio ?? 0.45) - 0.35) * width,
                top: (place?.y_ratio ?? y_ratio) * height,
                transform: [{ translateY: LIFTS[place?.anchor ?? anchor] ?? '-100%' }],
                fontSize,
                lineHeight: fontSize * 1.4,
                fontFamily: face.data,
                color: subtitle.font_color,
              },
            ]}
          >
            小小的种子发芽了
          </Text>
        ) : null}
      </LinearGradient>
      {face.isError ? <Text style={styles.notice}>字体预览暂不可用</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: rpx(16) },
  frame: { borderRadius: rpx(RADII.tile), overflow: 'hidden' },
  text: { position: 'absolute', width: '70%', textAlign: 'center' },
  notice: { fontSize: rpx(TEXT_SIZES.note), color: COLORS.quietText },
});
