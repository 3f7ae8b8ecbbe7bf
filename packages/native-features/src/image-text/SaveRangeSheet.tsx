/*
 * Lets the user choose a range of pages with a slider, or take all of them, and passes the choice
 * to `onSave`. The range is local state shared by the two page numbers, the slider and the button
 * for a partial save. Both buttons end in the same `save`, which closes the sheet first.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { BottomSheet } from '../components/sheets/BottomSheet';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { RangeSlider, type Span } from './RangeSlider';

type SaveRangeSheetProps = {
  ref?: Ref<SheetHandle>;
  pageCount: number;
  /**
   * Gets page numbers, not indexes: they start at 1 and include both ends. Saving all of 5 pages
   * calls it with 1 and 5.
   */
  onSave: (first: number, last: number) => void;
};

/** The user selects the pages to save. Opens with all pages selected. */
export function SaveRangeSheet({ ref, pageCount, onSave }: SaveRangeSheetProps) {
  const [range, setRange] = useState<Span>([1, pageCount]);
  // The callback puts the range back to all pages, so a selection from an earlier use does not
  // return.
  const { sheet, hide } = useForwardedSheet(ref, () => setRange([1, pageCount]));

  // Takes the range as an argument so that the button for all pages can ignore the slider. The
  // sheet is told to hide before saving begins.
  const save = ([first, last]: Span) => {
    hide();
    onSave(first, last);
  };
  // The buttons are not pressable themselves. The press belongs to the permission wrapper around
  // each one, so `save` is reached through the request for write access to the photos.
  return (
    <BottomSheet ref={sheet} title="范围保存选择">
      <View style={styles.content}>
        <View style={styles.row}>
          <Text style={styles.pageNumber}>起始页 {range[0]}</Text>
          <Text style={styles.pageNumber}>结束页 {range[1]}</Text>
        </View>
        <RangeSlider
          value={range}
          minimumValue={1}
          maximumValue={pageCount}
          onValueChange={setRange}
          labels={['起始页', '结束页']}
        />
        <View style={styles.row}>
          <RequestPhotoPermission permission="write" onPress={() => save(range)}>
            <LinearButton
              text="保存部分"
              pressable={false}
              colors={SECONDARY_COLORS}
              containerStyle={styles.secondaryButton}
            />
          </RequestPhotoPermission>
          <RequestPhotoPermission permission="write" onPress={() => save([1, pageCount])}>
            <LinearButton text="保存全部" pressable={false} />
          </RequestPhotoPermission>
        </View>
      </View>
    </BottomSheet>
  );
}

/**
 * Two equal colors, so the button looks plain instead of showing a gradient.
 */
const SECONDARY_COLORS = [COLORS.raised, COLORS.raised];

const styles = StyleSheet.create({
  content: { gap: rpx(32), paddingHorizontal: rpx(40), paddingBottom: rpx(40) },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  pageNumber: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), color: COLORS.text },
  secondaryButton: { borderWidth: 1, borderColor: COLORS.quietText },
});
