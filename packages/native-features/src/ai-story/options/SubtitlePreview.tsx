import { useQuery } from '@tanstack/react-query';
import { LinearGradient } from 'expo-linear-gradient';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveWindow } from '../../core/theme/responsive';
import { rpx } from '../../core/theme/rpx';
import { getFontFace, loadFont } from '../../creation-settings/fontFiles';
import { parseRatio } from '../../video-models/videoParams';
import type { StorySubtitleStyle } from '../storyApi';
import type { StorySubtitleSettings } from '../storyDraft';
import { useStoryState } from '../storyStore';
import { findSubtitle, hasSubtitles, type StoryNarration } from '../storySubtitles';

const DEFAULT_RATIO = '9:16';
/** Font sizes refer to a frame of this width. */
const FRAME_WIDTH = 375;

type TextPosition = { y_ratio: number; anchor: string };
const BOTTOM: TextPosition = { y_ratio: 0.95, anchor: 'bottom_center' };
/** For positions without coordinates in the config. */
const POSITIONS: { [position: string]: TextPosition | undefined } = {
  top: { y_ratio: 0.05, anchor: 'top_center' },
  center: { y_ratio: 0.5, anchor: 'center' },
};
/** Moves the text up, so that its anchor is at `y_ratio`. */
const OFFSETS_Y: { [anchor: string]: string | undefined } = { top_center: '0%', center: '-50%' };

/** Downloads the font of a subtitle style and returns its name. */
function useSubtitleFont({ style_id, font_file_url = '' }: Partial<StorySubtitleStyle> = {}) {
  return useQuery({
    queryKey: ['subtitleFace', style_id, font_file_url],
    queryFn: async () => {
      const font = { font_family: `story-${style_id}`, font_url: font_file_url };
      await loadFont(font);
      return getFontFace(font);
    },
    enabled: font_file_url !== '',
    meta: { isPublic: true },
  });
}

type SubtitlePreviewProps = { narration: StoryNarration; subtitle: StorySubtitleSettings };

/** A frame of the video with a sample subtitle. */
export function SubtitlePreview({ narration, subtitle }: SubtitlePreviewProps) {
  const window = useResponsiveWindow();
  const ratio = useStoryState(({ video }) => video?.ratio) || DEFAULT_RATIO;
  const { style, position } = findSubtitle(narration, subtitle);
  const font = useSubtitleFont(style);

  const aspectRatio = parseRatio(ratio) ?? 9 / 16;
  // Leaves space for the options below, so that the user sees their effect.
  const maxHeight = Math.max(rpx(320), window.height * 0.9 - rpx(960));
  const height = Math.min(rpx(580) / aspectRatio, maxHeight);
  const width = height * aspectRatio;
  const fontSize = (subtitle.font_size_px / FRAME_WIDTH) * width;
  const { y_ratio, anchor } = POSITIONS[subtitle.position] ?? BOTTOM;
  const background =
    narration.subtitle_background_image_urls[ratio] ||
    (ratio === DEFAULT_RATIO ? narration.subtitle_background_image_url : undefined);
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
                left: ((position?.x_ratio ?? 0.45) - 0.35) * width,
                top: (position?.y_ratio ?? y_ratio) * height,
                transform: [{ translateY: OFFSETS_Y[position?.anchor ?? anchor] ?? '-100%' }],
                fontSize,
                lineHeight: fontSize * 1.4,
                fontFamily: font.data,
                color: subtitle.font_color,
              },
            ]}
          >
            小小的种子发芽了
          </Text>
        ) : null}
      </LinearGradient>
      {font.isError ? <Text style={styles.notice}>字体预览暂不可用</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: rpx(16) },
  frame: { borderRadius: rpx(RADII.tile), overflow: 'hidden' },
  text: { position: 'absolute', width: '70%', textAlign: 'center' },
  notice: { fontSize: rpx(TEXT_SIZES.note), color: COLORS.quietText },
});
