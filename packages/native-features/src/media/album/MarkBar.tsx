import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { type ColorValue, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { ThumbnailSource } from '../pictureAddresses';
import { VideoThumbnailImage } from '../VideoThumbnailImage';

type MarkBarProps = {
  marks: readonly { id: string; picture?: ThumbnailSource }[];
  onRemove: (id: string) => void;
  confirmText: string;
  confirmTextColor?: ColorValue;
  onConfirm: () => void;
};

/** The whole choice in its order, each picture of which a tap removes, and the button that takes it. */
export function MarkBar({ marks, onRemove, confirmText, confirmTextColor, onConfirm }: MarkBarProps) {
  const strip = useRef<ScrollViewInstance>(null);
  const width = useRef(0);
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        // A new mark comes into view; after a removal the others stay where they are.
        onContentSizeChange={(next) => {
          if (next > width.current) strip.current?.scrollToEnd();
          width.current = next;
        }}
        contentContainerStyle={styles.strip}
      >
        {marks.map(({ id, picture }, index) =>
          picture ? (
            <PressableDebounce
              key={id}
              accessibilityRole="button"
              accessibilityLabel={`移除第${index + 1}个`}
              onPress={() => onRemove(id)}
            >
              <VideoThumbnailImage {...picture} contentFit="cover" style={styles.picture} />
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
  strip: { height: rpx(136), alignItems: 'center', gap: rpx(20), paddingLeft: rpx(30), paddingRight: rpx(10) },
  picture: { width: rpx(92), height: rpx(92), borderRadius: rpx(RADII.tile), backgroundColor: COLORS.raised },
  cross: {
    position: 'absolute',
    top: -rpx(14),
    right: -rpx(14),
    width: rpx(44),
    height: rpx(44),
    alignItems: 'center',
    justifyContent: 'center',
    // Sets it off from a dark picture.
    borderWidth: rpx(3),
    borderColor: COLORS.page,
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.chosen,
  },
});
