import { Picture } from 'platform/src/picture/Picture';
import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { OptionCell } from '../../components/OptionCell';
import { SectionHeading } from '../../components/SectionHeading';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { OptionSheet } from '../../creation-settings/sheets/OptionSheet';
import { SliderItem } from '../../creation-settings/sheets/SliderItem';
import { useStory } from '../storyStore';
import { hasSubtitles } from '../storySubtitles';
import { SubtitlePreview } from './SubtitlePreview';

/** Lets the user select the style, position and size of the subtitles. */
export function SubtitleSheet({ ref }: { ref: Ref<SheetHandle> }) {
  const { config, getDraft, update } = useStory();
  const [subtitle, setSubtitle] = useState(getDraft().subtitle);
  const narration = config.children_education_config;
  if (!narration) return null;

  const change = (patch: Partial<typeof subtitle>) => setSubtitle({ ...subtitle, ...patch });
  return (
    <OptionSheet
      ref={ref}
      title="字幕设置"
      onOpen={() => setSubtitle(getDraft().subtitle)}
      onConfirm={() => update({ subtitle })}
    >
      <ScrollView showsVerticalScrollIndicator={false} style={styles.body} contentContainerStyle={styles.content}>
        <SubtitlePreview narration={narration} subtitle={subtitle} />
        <SectionHeading title="字幕样式" />
        <ScrollView
          horizontal
          accessibilityRole="radiogroup"
          showsHorizontalScrollIndicator={false}
          style={styles.styleScroll}
          contentContainerStyle={styles.styleOptions}
        >
          {narration.subtitle_style.map((style) => (
            <OptionCell
              key={`${style.font_color} ${style.display_name}`}
              isSelected={style.font_color === subtitle.font_color}
              style={styles.styleOption}
              onPress={() => change({ font_color: style.font_color })}
            >
              {hasSubtitles(style) ? (
                <Picture source={style.font_icon_url} style={styles.sample} />
              ) : (
                <Text style={styles.noSample}>—</Text>
              )}
              <Text numberOfLines={1} style={styles.name}>
                {style.display_name}
              </Text>
            </OptionCell>
          ))}
        </ScrollView>
        <SectionHeading title="字幕位置" />
        <View accessibilityRole="radiogroup" style={styles.positions}>
          {narration.subtitle_position.map(({ value, display_name }) => (
            <OptionCell
              key={value}
              isSelected={value === subtitle.position}
              style={styles.position}
              onPress={() => change({ position: value })}
            >
              <Text style={styles.name}>{display_name}</Text>
            </OptionCell>
          ))}
        </View>
        <SliderItem
          title="字号"
          value={subtitle.font_size_px}
          minimumValue={narration.min_font_size_px}
          maximumValue={narration.max_font_size_px}
          decimals={0}
          unit="px"
          onValueChange={(font_size_px) => change({ font_size_px })}
          style={styles.size}
        />
      </ScrollView>
    </OptionSheet>
  );
}

const SIDE = rpx(30);

const styles = StyleSheet.create({
  // Shrinks when the sheet would get too tall.
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: rpx(12), paddingHorizontal: SIDE },
  styleScroll: { marginHorizontal: -SIDE },
  styleOptions: { gap: rpx(16), paddingHorizontal: SIDE },
  styleOption: {
    width: rpx(160),
    alignItems: 'center',
    gap: rpx(8),
    paddingVertical: rpx(16),
    paddingHorizontal: rpx(8),
  },
  sample: { width: '100%', height: rpx(60) },
  noSample: { height: rpx(60), fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(60), color: COLORS.text },
  name: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.text },
  positions: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  position: { flex: 1, alignItems: 'center', paddingVertical: rpx(20) },
  size: { marginHorizontal: 0 },
});
