import type { Ref } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { OptionCell } from '../components/OptionCell';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { DurationSlider } from './DurationSlider';
import type { ParamSection } from './paramSections';
import { RatioShape } from './RatioShape';
import { SettingSheet } from './SettingSheet';
import { toCountLabel, toDurationLabel, toRatioLabel } from './videoParams';

const GAP = rpx(18);
const PADDING = rpx(30);

type SectionLayout = { title?: string; columns: number; toLabel?: (option: string) => string };
const SECTION_LAYOUTS: Record<ParamSection['kind'], SectionLayout> = {
  resolution: { title: '分辨率', columns: 3 },
  ratio: { title: '比例', columns: 4, toLabel: toRatioLabel },
  duration: { title: '时长', columns: 3, toLabel: toDurationLabel },
  count: { title: '数量', columns: 4, toLabel: toCountLabel },
  other: { columns: 3 },
};

function Options({ kind, title, options, selected, onSelect }: ParamSection) {
  const { width: sheetWidth } = useWindowDimensions();
  const layout = SECTION_LAYOUTS[kind];
  const toLabel = layout.toLabel ?? String;
  const width = Math.floor((sheetWidth - 2 * PADDING - (layout.columns - 1) * GAP) / layout.columns);
  return (
    <View style={styles.section}>
      <Text style={styles.title}>{title ?? layout.title}</Text>
      <View accessibilityRole="radiogroup" accessibilityLabel={title ?? layout.title} style={styles.options}>
        {options.map((option) => (
          <OptionCell
            key={option}
            isSelected={option === selected}
            style={[styles.option, { width }]}
            onPress={() => onSelect(option)}
          >
            {kind === 'ratio' ? (
              <View style={styles.shape}>
                <RatioShape ratio={option} />
              </View>
            ) : null}
            <Text style={styles.label}>{toLabel(option)}</Text>
          </OptionCell>
        ))}
        {options.length === 0 ? <Text style={styles.title}>{selected ? toLabel(selected) : '暂无可选项'}</Text> : null}
      </View>
    </View>
  );
}

/** All settings of a video except its model. */
export const ParamSettingSheet = ({ ref, sections }: { ref?: Ref<SheetHandle>; sections: readonly ParamSection[] }) => (
  <SettingSheet ref={ref} title="参数设置" closeLabel="关闭参数设置">
    {sections.map((section) =>
      section.range ? (
        <DurationSlider key={section.kind} {...section} range={section.range} />
      ) : (
        <Options key={`${section.kind}-${section.title}`} {...section} />
      ),
    )}
  </SettingSheet>
);

const styles = StyleSheet.create({
  section: { gap: rpx(18) },
  title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), color: '#CAD3D6' },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  option: {
    minHeight: rpx(84),
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(14),
    paddingHorizontal: rpx(10),
    paddingVertical: rpx(16),
  },
  shape: { height: rpx(56), justifyContent: 'center' },
  label: {
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(38),
    fontWeight: 'bold',
    textAlign: 'center',
    color: '#DFE9ED',
  },
});
