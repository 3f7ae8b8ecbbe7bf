import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import clearIcon from '../../assets/images/ic_clear.png';
import liuJianMaoCao from '../../assets/images/watermark/liu_jian_mao_cao.webp';
import kuaiLe from '../../assets/images/watermark/zcool_kuaile.webp';
import zhiMangXing from '../../assets/images/watermark/zhi_mang_xing.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { ShortTextField } from '../../components/ShortTextField';
import { SuggestedTexts } from '../../components/SuggestedTexts';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { SliderItem } from '../sheets/SliderItem';
import { type WatermarkOption, WatermarkSelector } from './WatermarkSelector';
import type { WatermarkForm } from './watermarkForm';

type Options<Name extends keyof WatermarkForm> = readonly WatermarkOption<WatermarkForm[Name]>[];

const TYPES: Options<'selectedType'> = [
  { label: '动态水印', value: 'dynamic' },
  { label: '静态水印', value: 'static' },
];
const TRACKS: Options<'selectedTrack'> = [
  { label: '普通轨迹', value: 'ordinary' },
  {
    label: '高级轨迹',
    value: 'love',
    config: [
      { label: '爱心', value: 'love' },
      { label: '抛物线', value: 'parabola' },
      { label: '过山车', value: 'rollerCoaster' },
    ],
  },
];
const FONTS: Options<'fontSetting'> = [
  { label: '智能设置', value: 'ordinary' },
  {
    label: '高级设置',
    value: 'LiuJianMaoCao',
    config: [
      { label: '艺术字1', value: 'LiuJianMaoCao', img: liuJianMaoCao },
      { label: '艺术字2', value: 'ZhiMangXing', img: zhiMangXing },
      { label: '艺术字3', value: 'ZCOOLKuaiLe', img: kuaiLe },
    ],
  },
];
const TRANSPARENCIES: Options<'transparencyType'> = [
  { label: '智能设置', value: 'ordinary' },
  { label: '高级设置', value: 'senior' },
];
const QUALITIES: Options<'quality'> = [
  { label: '720p', value: 720 },
  { label: '1080p', value: 1080 },
];

type WatermarkFieldsProps = {
  form: WatermarkForm;
  onChange: (changes: Partial<WatermarkForm>) => void;
  recentTexts: readonly string[];
  /** Adds the resolution of the video. */
  hasQuality?: boolean;
};

export function WatermarkFields({ form, onChange, recentTexts, hasQuality = false }: WatermarkFieldsProps) {
  const createSetter =
    <Name extends keyof WatermarkForm>(name: Name) =>
    (value: WatermarkForm[Name]) =>
      onChange({ [name]: value });
  const setText = createSetter('watermarkText');
  return (
    <>
      <View style={styles.panel}>
        <ShortTextField text={form.watermarkText} onChange={setText} placeholder="请填写水印文案" label="水印文案">
          {form.watermarkText ? (
            <PressableDebounce
              accessibilityRole="button"
              accessibilityLabel="清空水印文案"
              hitSlop={rpx(24)}
              onPress={() => setText('')}
            >
              <Picture source={clearIcon} style={styles.clear} />
            </PressableDebounce>
          ) : null}
        </ShortTextField>
        {recentTexts.length > 0 ? (
          <>
            <Text style={styles.recentTitle}>最近使用</Text>
            <SuggestedTexts texts={recentTexts} onSelect={setText} />
          </>
        ) : null}
      </View>
      <View style={[styles.panel, styles.choices]}>
        <WatermarkSelector
          title="水印类型"
          options={TYPES}
          value={form.selectedType}
          onSelect={createSetter('selectedType')}
        />
        {form.selectedType === 'dynamic' ? (
          <WatermarkSelector
            title="水印轨迹"
            options={TRACKS}
            value={form.selectedTrack}
            onSelect={createSetter('selectedTrack')}
          />
        ) : null}
        <WatermarkSelector
          title="水印字体"
          options={FONTS}
          value={form.fontSetting}
          onSelect={createSetter('fontSetting')}
        />
        <WatermarkSelector
          title="水印透明度"
          options={TRANSPARENCIES}
          value={form.transparencyType}
          onSelect={createSetter('transparencyType')}
        />
        {form.transparencyType === 'senior' ? (
          <SliderItem
            title="透明度"
            value={form.transparencyValue}
            minimumValue={0.1}
            maximumValue={1}
            onValueChange={createSetter('transparencyValue')}
            style={styles.slider}
          />
        ) : null}
        {hasQuality ? (
          <WatermarkSelector
            title="视频清晰度"
            options={QUALITIES}
            value={form.quality}
            onSelect={createSetter('quality')}
          />
        ) : null}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  panel: { gap: rpx(20), padding: rpx(24), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  choices: { gap: 0, paddingVertical: rpx(8) },
  clear: { width: rpx(36), height: rpx(36) },
  recentTitle: { fontSize: rpx(TEXT_SIZES.small), color: COLORS.quietText },
  // Aligns the title of the slider, which has free space on its left.
  slider: { marginLeft: rpx(-16), marginRight: 0 },
});
