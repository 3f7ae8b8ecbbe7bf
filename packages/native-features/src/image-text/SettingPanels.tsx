/*
 * Provides the four settings panels of the form: body text, background, aspect ratio and
 * watermark. They are controlled by the parent: each reads the shared config and reports edits as
 * a partial config through `change`. Background images are the exception, as they come from
 * `ImageStore` and not from the config. The option tables pair a label for the user with the value
 * that is written to the config.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { OptionCell } from '../components/OptionCell';
import { ShortTextField } from '../components/ShortTextField';
import { Switch } from '../components/Switch';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ImageStore } from '../media/ImageStore';
import { BackgroundImages } from './BackgroundImages';
import { type ImageTextConfig, WATERMARK_LIMIT } from './imageTextConfig';
import { loadPageFont } from './pageFonts';
import { OptionRow, Options, Panel, SliderRow } from './SettingRows';

/**
 * `change` takes just the top-level fields that differ. The parent merges them shallowly, so a
 * nested object replaces the old one completely.
 */
export type SettingsProps = { config: ImageTextConfig; change: (next: Partial<ImageTextConfig>) => void };

/**
 * `as const` keeps the values as literal types, so that `onSelect` hands over a valid `fontFamily`
 * and not just a string. The same holds for the other tables.
 */
const FONTS = [
  { label: '默认', value: 'system' },
  { label: 'NotoSans', value: 'NotoSansSC' },
  { label: 'NotoSerif', value: 'NotoSerifSC' },
] as const;

/**
 * `value` is what the config stores. `swatch` is used just for the dot next to the label.
 */
const TEXT_COLORS = [
  { label: '白色', value: '#FFFFFF', swatch: '#fff' },
  { label: '黑色', value: '#000000', swatch: '#000000' },
] as const;

/**
 * The numbers go into the config exactly as the sliders show them, with no conversion to pixels
 * here. The slider for vertical spacing writes only `paddingTop`, and the one for horizontal
 * spacing only `paddingLeft`.
 */
export function TextBodySettings({ config, change }: SettingsProps) {
  // The selection changes at once and does not wait for the font. If loading fails, the font stays
  // selected, and the `catch` keeps the failure from becoming an unhandled rejection.
  function selectFont(fontFamily: ImageTextConfig['fontFamily']) {
    change({ fontFamily });
    // Starts the download early. The preview waits for it, and shows an error if it fails.
    loadPageFont(fontFamily).catch((error) => console.warn('The font could not be loaded', error));
  }
  return (
    <Panel title="正文设置">
      <OptionRow label="字体" options={FONTS} selected={config.fontFamily} onSelect={selectFont} />
      <SliderRow label="大小" value={config.fontSize} from={1} to={20} onChange={(fontSize) => change({ fontSize })} />
      <SliderRow
        label="行间距"
        value={config.lineHeight}
        from={1}
        to={10}
        onChange={(lineHeight) => change({ lineHeight })}
      />
      <SliderRow
        label="上下间距"
        value={config.paddingTop}
        from={20}
        to={100}
        onChange={(paddingTop) => change({ paddingTop })}
      />
      <SliderRow
        label="左右间距"
        value={config.paddingLeft}
        from={10}
        to={100}
        onChange={(paddingLeft) => change({ paddingLeft })}
      />
      <OptionRow
        label="字色"
        options={TEXT_COLORS}
        selected={config.textColor}
        onSelect={(textColor) => change({ textColor })}
      />
    </Panel>
  );
}

const BACKGROUND_TYPES = [
  { label: '默认背景', value: 'default' },
  { label: '自定义背景', value: 'custom' },
] as const;
/** Percent. Images are more transparent, so that the text can be read. */
const DEFAULT_OPACITY = { default: 41, custom: 20 };

/**
 * Offered for the default background only. The chosen color stays in the config while the custom
 * type is active, so it is still selected after switching back.
 */
const BACKGROUND_COLORS = [
  { label: '黑色', value: '#000000', swatch: '#000000' },
  { label: '白色', value: '#FFFFFF', swatch: '#FFFFFF' },
  { label: '黄色', value: '#FFFAB1', swatch: '#FFFAB1' },
] as const;

/**
 * Switching the type sets the type and its default opacity in one change. An opacity of 70 on the
 * default background becomes 20 for custom images, and 41, not 70, after switching back.
 */
export function BackgroundSettings({ config, change }: SettingsProps) {
  // The selector returns a boolean, so the store re-renders this panel when the list becomes empty
  // or stops being empty, and not for each further image.
  const hasImages = useStore(ImageStore, ({ imageStoreList }) => imageStoreList.length > 0);
  const { backgroundType, backgroundColor, backgroundOpacity } = config;
  const isPlain = backgroundType === 'default';
  // The opacity slider is left out while the custom type has no images, as there is nothing yet to
  // apply it to.
  return (
    <Panel
      title="背景设置"
      control={
        <Options
          options={BACKGROUND_TYPES}
          selected={backgroundType}
          onSelect={(type) => change({ backgroundType: type, backgroundOpacity: DEFAULT_OPACITY[type] })}
        />
      }
    >
      {isPlain ? (
        <OptionRow
          options={BACKGROUND_COLORS}
          selected={backgroundColor}
          onSelect={(color) => change({ backgroundColor: color })}
        />
      ) : (
        <BackgroundImages />
      )}
      {isPlain || hasImages ? (
        <SliderRow
          label="透明度"
          value={backgroundOpacity}
          from={1}
          to={100}
          onChange={(opacity) => change({ backgroundOpacity: opacity })}
        />
      ) : null}
    </Panel>
  );
}

/** `width` and `height`: the size of the icon in design units. */
const RATIOS = [
  { value: '9:16', width: 33, height: 56 },
  { value: '16:9', width: 56, height: 33 },
  { value: '1:1', width: 48, height: 48 },
  { value: '3:4', width: 36, height: 48 },
  { value: '4:3', width: 48, height: 36 },
  { value: '4:5', width: 38, height: 48 },
  { value: '5:4', width: 48, height: 38 },
] as const;

/**
 * Each cell draws a small frame in the shape of its ratio. The frames differ in height, so they
 * sit centered in a box of 56 units, the height of the tallest one (9:16), which keeps the labels
 * below on one line.
 */
export const AspectRatioSettings = ({ config: { ratio }, change }: SettingsProps) => (
  <Panel title="比例设置">
    <ScrollView
      horizontal
      accessibilityRole="radiogroup"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.ratios}
    >
      {RATIOS.map(({ value, width, height }) => (
        <OptionCell
          key={value}
          isSelected={value === ratio}
          onPress={() => change({ ratio: value })}
          style={[styles.ratio, value !== ratio && styles.unselected]}
        >
          <View style={styles.iconBox}>
            <View style={[styles.icon, { width: rpx(width), height: rpx(height) }]} />
          </View>
          <Text style={styles.ratioText}>{value}</Text>
        </OptionCell>
      ))}
    </ScrollView>
  </Panel>
);

/**
 * The gray swatch is lighter than the stored color. The config gets `value`, so changing a swatch
 * has no effect on the watermark.
 */
const WATERMARK_COLORS = [
  { label: '白色', value: '#FFFFFF', swatch: '#fff' },
  { label: '灰色', value: '#808080', swatch: '#BCBCBC' },
] as const;

/**
 * Switching the watermark off keeps its text and settings, so they are back when it is switched on
 * again. Only the text input is locked meanwhile; the sliders and colors can still be changed.
 */
export function WatermarkSettings({ config: { watermark }, change }: SettingsProps) {
  // Fills in the unchanged fields, because the parent would replace the whole `watermark` object:
  // without the spread, `{ size: 5 }` would drop the text and the color. Each call starts from the
  // watermark of this render, so fields that change together belong in one call.
  const changeWatermark = (next: Partial<ImageTextConfig['watermark']>) =>
    change({ watermark: { ...watermark, ...next } });
  return (
    <Panel
      title="文字水印"
      control={
        <Switch
          accessibilityLabel="文字水印"
          value={watermark.enabled}
          onPress={() => changeWatermark({ enabled: !watermark.enabled })}
        />
      }
    >
      <ShortTextField
        text={watermark.text}
        onChange={(text) => changeWatermark({ text })}
        editable={watermark.enabled}
        limit={WATERMARK_LIMIT}
        placeholder="请输入水印文字，支持1-15字"
        label="水印文字"
      />
      <SliderRow label="大小" value={watermark.size} from={1} to={10} onChange={(size) => changeWatermark({ size })} />
      <SliderRow
        label="透明度"
        value={watermark.opacity}
        from={1}
        to={100}
        onChange={(opacity) => changeWatermark({ opacity })}
      />
      <SliderRow
        label="倾斜度"
        value={watermark.tilt}
        from={0}
        to={360}
        onChange={(tilt) => changeWatermark({ tilt })}
      />
      <OptionRow
        label="字色"
        options={WATERMARK_COLORS}
        selected={watermark.color}
        onSelect={(color) => changeWatermark({ color })}
      />
    </Panel>
  );
}

/**
 * `ratio` has a fixed width of 120 units, so cells are equally wide although the icons range from
 * 33 to 56.
 */
const styles = StyleSheet.create({
  ratios: { gap: rpx(16) },
  ratio: { width: rpx(120), alignItems: 'center', gap: rpx(10), paddingVertical: rpx(16) },
  unselected: { opacity: 0.5 },
  iconBox: { height: rpx(56), justifyContent: 'center' },
  icon: { borderWidth: rpx(3), borderRadius: rpx(4), borderColor: COLORS.text },
  ratioText: { fontSize: rpx(TEXT_SIZES.note), color: COLORS.text },
});
