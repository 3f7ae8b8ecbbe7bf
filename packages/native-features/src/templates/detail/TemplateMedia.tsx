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
  index: number;
  onIndexChange: (index: number) => void;
  /** Something else plays or covers the page. */
  isResting: boolean;
};

/** What others have made with a template: one example on the screen, the others a swipe or a tap away. */
export function TemplateMedia({ media, index, onIndexChange, isResting }: TemplateMediaProps) {
  const pager = useRef<PagerHandle>(null);
  const [initialPage] = useState(index);
  function turnTo(next: number) {
    pager.current?.setPageWithoutAnimation(next);
    onIndexChange(next);
  }
  return (
    <>
      <Pager ref={pager} initialPage={initialPage} onPageSelected={onIndexChange} style={styles.pager}>
        {media.map((item, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an example is its place
          <MediaPage key={place} item={item} isPlaying={place === index && !isResting} />
        ))}
      </Pager>
      {media.length > 1 ? (
        <>
          <DotIndicator total={media.length} currentIndex={index} />
          <Thumbnails media={media} index={index} onPress={turnTo} />
        </>
      ) : null}
    </>
  );
}

type ThumbnailsProps = { media: Media; index: number; onPress: (index: number) => void };

function Thumbnails({ media, index, onPress }: ThumbnailsProps) {
  const { scroll, measureRow, measureTab } = useCentredTab(index);
  return (
    <ScrollView
      ref={scroll}
      horizontal
      accessibilityRole="tablist"
      showsHorizontalScrollIndicator={false}
      onLayout={measureRow}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {media.map(({ thumb_url }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an example is its place
        <View key={place} onLayout={(event) => measureTab(place, event)}>
          <PressableDebounce
            accessibilityRole="tab"
            accessibilityLabel={`示例${place + 1}`}
            aria-selected={place === index}
            onPress={() => onPress(place)}
            style={[styles.tile, place === index && styles.currentTile]}
          >
            <CoverPicture address={thumb_url} width={templateRpx(90)} />
          </PressableDebounce>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
  strip: { flexGrow: 0 },
  tiles: { flexGrow: 1, justifyContent: 'center', gap: templateRpx(16), paddingHorizontal: templateRpx(30) },
  tile: {
    width: templateRpx(90),
    height: templateRpx(90),
    borderWidth: templateRpx(4),
    borderColor: 'transparent',
    borderRadius: templateRpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.glass,
  },
  currentTile: { borderColor: COLORS.text },
});
