import { type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingComp, type LoadingHandle, PointerEventsType } from '../../components/loading/LoadingComp';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { TEXT_SIZES } from '../../core/theme/designTokens';
import { getAccentColor } from '../accentColor';
import { type FontInfo, getFontFace, getFontKey, loadFont } from '../fontFiles';
import { OptionSheet } from './OptionSheet';
import { RowList } from './RowList';
import { sheetRpx } from './sheetRpx';
import { UseButton } from './UseButton';

type FontSelectModalProps = {
  ref?: Ref<SheetHandle>;
  list?: readonly FontInfo[];
  selected?: FontInfo;
  setSelected: (font: FontInfo) => void;
};

const NONE: readonly never[] = [];

/** Selects the font of the subtitles. Once a font has loaded, its name is shown in it. */
export function FontSelectModal({ ref, list = NONE, selected, setSelected }: FontSelectModalProps) {
  const loading = useRef<LoadingHandle>(null);
  const [loadedKeys, setLoadedKeys] = useState<readonly string[]>([]);

  async function selectFont(font: FontInfo) {
    setSelected(font);
    try {
      await loadFont(font, () => loading.current?.show());
      setLoadedKeys((keys) => [...keys, getFontKey(font)]);
    } catch (error) {
      // The service has the font, so only its preview is missing.
      console.warn('The font did not load', error);
    } finally {
      loading.current?.hide();
    }
  }

  return (
    <OptionSheet ref={ref} title="字体" contentContainerStyle={styles.sheet}>
      <Text style={styles.note}>点击使用开始下载字体包，下载完后会展示字体的真实样式</Text>
      <RowList
        rows={list}
        rowHeight={sheetRpx(100)}
        paddingBottom={sheetRpx(76)}
        style={styles.list}
        renderRow={(font) => {
          const key = getFontKey(font);
          const isUsed = selected !== undefined && key === getFontKey(selected);
          const isLoaded = loadedKeys.includes(key);
          return (
            <View style={styles.row}>
              <Text
                numberOfLines={1}
                style={[
                  styles.name,
                  isUsed && { color: getAccentColor() },
                  isLoaded && { fontFamily: getFontFace(font) },
                ]}
              >
                {font.font_label || font.font_family}
              </Text>
              <UseButton isUsed={isUsed} onUse={() => selectFont(font)} />
            </View>
          );
        }}
      />
      <LoadingComp ref={loading} title="字体加载中..." pointerEvents={PointerEventsType.auto} />
    </OptionSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '72%' },
  note: { marginBottom: sheetRpx(16), fontSize: sheetRpx(TEXT_SIZES.note), textAlign: 'center', color: '#F2F3F5' },
  list: { marginHorizontal: sheetRpx(40) },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: sheetRpx(24) },
  name: { flex: 1, fontSize: sheetRpx(TEXT_SIZES.label), color: '#F2F3F5' },
});
