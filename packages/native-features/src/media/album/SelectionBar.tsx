import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { type ColorValue, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { ThumbnailSource } from '../thumbnailUris';
import { VideoThumbnailImage } from '../VideoThumbnailImage';

type SelectionBarProps = {
  items: readonly { id: string; thumbnail?: ThumbnailSource }[];
  onRemove: (id: string) => void;
  confirmText: string;
  confirmTextColor?: ColorValue;
  onConfirm: () => void;
};

/** Shows the selected files in their order. A press on one removes it from the selection. */
export function SelectionBar({ items, onRemove, confirmText, confirmTextColor, onConfirm }: SelectionBarProps) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const width = useRef(0);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={scrollView}
        horizontal
        showsHorizontalScrollIndicator={false}
        // Scrolls to a new file, but not after a removal.
        onContentSizeChange={(next) => {
          if (next > width.current) scrollView.current?.scrollToEnd();
          width.current = next;
        }}
        contentContainerStyle={styles.scrollView}
      >
        {items.map(({ id, thumbnail }, index) =>
          thumbnail ? (
            <PressableDebounce
              key={id}
              accessibilityRole="button"
              accessibilityLabel={`移除第${index + 1}个`}
              onPress={() => onRemove(id)}
            >
              <VideoThumbnailImage {...thumbnail} contentFit="cover" style={styles.thumbnail} />
              <View style={styles.cross}>
                <X size={rpx(24)} color={COLORS.text} strokeWidth={3} />
              </View>
            </PressableDebounce>
          ) : null,
        )}
      </ScrollView>
      <LinearButton
        text={confirmText}
        width={rpx(270)}
        height={rpx(92)}
        textStyle={confirmTextColor ? { color: confirmTextColor } : undefined}
        onPress={onConfirm}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: rpx(136),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(24),
    paddingRight: rpx(30),
    backgroundColor: COLORS.page,
  },
  scrollView: { height: rpx(136), alignItems: 'center', gap: rpx(20), paddingLeft: rpx(30), paddingRight: rpx(10) },
  thumbnail: { width: rpx(92), height: rpx(92), borderRadius: rpx(RADII.tile), backgroundColor: COLORS.raised },
  cross: {
    position: 'absolute',
    top: -rpx(14),
    right: -rpx(14),
    width: rpx(44),
    height: rpx(44),
    alignItems: 'center',
    justifyContent: 'center',
    // Separates the cross from a dark image.
    borderWidth: rpx(3),
    borderColor: COLORS.page,
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
});
