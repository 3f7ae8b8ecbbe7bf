/*
 * Shows the examples of a template in a pager, with dots and a row of thumbnails if there is more
 * than one. The parent owns the current index, and both swipes and taps report to it through
 * onIndexChange. The index then decides which page plays and which dot and thumbnail are marked.
 * It does not move the pager, so a tap has to do that as well.
 */
import { Pager } from 'platform/src/pager/Pager';
import type { PagerHandle } from 'platform/src/pager/Pager.types';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { DotIndicator } from '../../components/DotIndicator';
import { PressableDebounce } from '../../components/PressableDebounce';
import { useCentredTab } from '../../components/useCentredTab';
import type { AiTemplateDetail } from '../../core/api/templateApi';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { MediaPage } from './MediaPage';
import { templateRpx } from './templateRpx';

type Media = AiTemplateDetail['material_media'];

type TemplateMediaProps = {
  media: Media;
  /**
   * Counted from 0. With index 2 only the third example plays, and while isPaused is true none
   * does.
   */
  index: number;
  onIndexChange: (index: number) => void;
  /** True while something covers the page. */
  isPaused: boolean;
};

/** The examples of a template. The user swipes through them, or taps a thumbnail. */
export function TemplateMedia({ media, index, onIndexChange, isPaused }: TemplateMediaProps) {
  const pager = useRef<PagerHandle>(null);
  // Keeps the index of the first render. The pager moves by itself after that, so later values
  // must not reach it as a new initial page.
  const [initialPage] = useState(index);
  // Both calls are needed: the first moves the pager, the second updates the playing page and the
  // marks. The jump has no animation, so the examples in between do not slide past.
  function showExample(next: number) {
    pager.current?.setPageWithoutAnimation(next);
    onIndexChange(next);
  }
  return (
    <>
      <Pager ref={pager} initialPage={initialPage} onPageSelected={onIndexChange} style={styles.pager}>
        {media.map((item, itemIndex) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the examples never change order
          <MediaPage key={itemIndex} item={item} isPlaying={itemIndex === index && !isPaused} />
        ))}
      </Pager>
      {media.length > 1 ? (
        <>
          <DotIndicator total={media.length} currentIndex={index} />
          <Thumbnails media={media} index={index} onPress={showExample} />
        </>
      ) : null}
    </>
  );
}

type ThumbnailsProps = { media: Media; index: number; onPress: (index: number) => void };

/**
 * The row of thumbnails, marked up as tabs for screen readers. It scrolls to keep the current one
 * centered.
 */
function Thumbnails({ media, index, onPress }: ThumbnailsProps) {
  // The hook needs the size of the row and the position of each thumbnail. onLayout gives a
  // position relative to the parent, so it sits on the outer View, a direct child of the row. On
  // the button inside, each position would be 0.
  const { scroll, measureRow, measureTab } = useCentredTab(index);
  return (
    <ScrollView
      ref={scroll}
      horizontal
      accessibilityRole="tablist"
      showsHorizontalScrollIndicator={false}
      onLayout={measureRow}
      style={styles.thumbnails}
      contentContainerStyle={styles.thumbnailRow}
    >
      {media.map(({ thumb_url }, itemIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the examples never change order
        <View key={itemIndex} onLayout={(event) => measureTab(itemIndex, event)}>
          <PressableDebounce
            accessibilityRole="tab"
            accessibilityLabel={`示例${itemIndex + 1}`}
            aria-selected={itemIndex === index}
            onPress={() => onPress(itemIndex)}
            style={[styles.thumbnail, itemIndex === index && styles.currentThumbnail]}
          >
            <CoverPicture uri={thumb_url} width={templateRpx(90)} />
          </PressableDebounce>
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Each thumbnail has a border, transparent unless it is the current one, so marking it does not
 * shift the picture. flexGrow: 0 stops the ScrollView from sharing the free height with the pager.
 * The row inside does grow, which centers a few thumbnails and still lets many scroll.
 */
const styles = StyleSheet.create({
  pager: { flex: 1 },
  thumbnails: { flexGrow: 0 },
  thumbnailRow: { flexGrow: 1, justifyContent: 'center', gap: templateRpx(16), paddingHorizontal: templateRpx(30) },
  thumbnail: {
    width: templateRpx(90),
    height: templateRpx(90),
    borderWidth: templateRpx(4),
    borderColor: 'transparent',
    borderRadius: templateRpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.glass,
  },
  currentThumbnail: { borderColor: COLORS.text },
});
