/*
 * Reads the stored preview data, splits its text into pages, and lets the user step through them
 * and save a range. Without data it shows an empty state. `Preview` fixes the page size and shows
 * a loading view until the pages are known, then `Pages` takes over. `Pages` owns the current
 * index, which is moved by the step buttons and by the saving hook. The stored data is deleted
 * when the page loses focus, but the state read at the start keeps the preview on screen.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EmptyState } from '../components/EmptyState';
import { LinearButton } from '../components/LinearButton';
import { LoadingIndicator } from '../components/loading/LoadingIndicator';
import { Page } from '../components/Page';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getImageSize } from './pageLayout';
import { ImageTextMaterialStorageEvent, type PreviewData } from './previewData';
import { SaveRangeSheet } from './SaveRangeSheet';
import { TextPageView, type TextPageViewProps } from './TextPageView';
import { usePageSnapshot } from './usePageSnapshot';
import { usePaginatedText } from './usePaginatedText';
import { useSavePages } from './useSavePages';

/** 图文预览: shows the image pages and saves them to the album. */
export function ImageTextPreview() {
  // The getter is passed, not called, so React runs it for the first render and keeps the result.
  // Reading the store on each render would lose the data after the deletion below.
  const [data] = useState(ImageTextMaterialStorageEvent.getPreviewData);
  // The effect does no work on focus and returns the deletion as its cleanup, which runs on blur
  // or unmount. The empty dependency list matters: a new callback on each render would run the
  // cleanup while the page is still in use.
  useFocusEffect(useCallback(() => ImageTextMaterialStorageEvent.deletePreviewData, []));
  return (
    // Not black, so that the edges of black pages are visible.
    <Page title="图文预览" source={null} color={COLORS.panel}>
      {data ? <Preview {...data} /> : <EmptyState title="未找到预览内容" hint="预览数据不存在或已过期" />}
    </Page>
  );
}

/**
 * Height left for a page after the safe areas, the header, a gap above and below, and the footer.
 * The fixed parts add up to 88 + 2 * 40 + 130 = 298 design units.
 */
const useMaxPageHeight = () => {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  return height - top - bottom - rpx(HEADER + 2 * GAP + FOOTER);
};

function Preview(data: PreviewData) {
  const { width } = useWindowDimensions();
  const maxHeight = useMaxPageHeight();
  // Does not change with the window, as the text is split into pages for this size.
  const [box] = useState(() => getImageSize(data.config.ratio, width, maxHeight));
  // `measuringView` has to be rendered while there are no pages yet, so it is part of the loading
  // view and leaves the tree together with it.
  const { pages, measuringView } = usePaginatedText(data, box);
  if (pages) return <Pages pages={pages} config={data.config} box={box} />;
  return (
    <View style={styles.loading}>
      <LoadingIndicator style={styles.indicator} />
      <Text style={styles.loadingText}>正在分页...</Text>
      {measuringView}
    </View>
  );
}

/**
 * Mounted once the pages are known, so the index starts at 0 with a complete list.
 */
function Pages(pageProps: Pick<TextPageViewProps, 'pages' | 'config' | 'box'>) {
  const [index, setIndex] = useState(0);
  const sheet = useRef<SheetHandle>(null);
  // `snapshotView` comes before the cover in the stage, so the cover is painted on top of it.
  // Swapping the two would show it to the user.
  const { savePage, snapshotView } = usePageSnapshot(pageProps);
  // Saving gets the same index setter as the buttons, so a step reported by the hook also changes
  // the visible page.
  const save = useSavePages({ savePage, onStep: setIndex });
  // With 5 pages this is 4. With a single page it is 0, which disables both step buttons.
  const lastIndex = pageProps.pages.length - 1;
  return (
    <>
      <View style={styles.stage}>
        {snapshotView}
        <View style={styles.cover}>
          <TextPageView {...pageProps} index={index} />
        </View>
      </View>
      <View style={styles.footer}>
        <StepButton text="上一张" disabled={index === 0} onPress={() => setIndex(index - 1)} />
        <StepButton text="下一张" disabled={index === lastIndex} onPress={() => setIndex(index + 1)} />
        <LinearButton text="批量保存" onPress={() => sheet.current?.show()} />
      </View>
      <SaveRangeSheet ref={sheet} pageCount={pageProps.pages.length} onSave={save} />
    </>
  );
}

type StepButtonProps = { text: string; disabled: boolean; onPress: () => void };

const StepButton = ({ text, disabled, onPress }: StepButtonProps) => (
  <PressableDebounce
    accessibilityRole="button"
    disabled={disabled}
    // Users press it quickly to skip pages.
    delay={0}
    onPress={onPress}
    style={[styles.step, disabled && styles.disabledStep]}
  >
    <Text style={[styles.stepText, disabled && styles.disabledText]}>{text}</Text>
  </PressableDebounce>
);

/**
 * These three are design units and go through `rpx` before use. `HEADER` only reserves space here
 * and does not size the header itself.
 */
const HEADER = 88;
const GAP = 40;
/**
 * Used both for the reserved space and for the footer's real height, so the two stay equal.
 */
const FOOTER = 130;

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(20) },
  indicator: { width: rpx(70), height: rpx(70) },
  loadingText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body) },
  stage: { flex: 1, overflow: 'hidden' },
  // Hides the enlarged page that is rendered for the album.
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.panel },
  footer: {
    height: rpx(FOOTER),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: rpx(24),
  },
  step: {
    width: rpx(180),
    height: rpx(90),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
  disabledStep: { opacity: 0.8, borderWidth: 1, borderColor: '#333333', backgroundColor: '#1A1A1A' },
  stepText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label) },
  disabledText: { color: '#999999' },
});
