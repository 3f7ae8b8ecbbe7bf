import type { ReactElement } from 'react';
import { FlatList, type StyleProp, View, type ViewStyle } from 'react-native';

type RowListProps<Row> = {
  rows: readonly Row[];
  rowHeight: number;
  renderRow: (row: Row, index: number) => ReactElement;
  maxHeight?: number;
  paddingBottom?: number;
  accessibilityRole?: 'radiogroup';
  style?: StyleProp<ViewStyle>;
};

const MAX_VISIBLE_ROWS = 12;

/** A list whose rows all have the same height, so that neither the list nor its sheet must measure them. */
export function RowList<Row>({
  rows,
  rowHeight,
  renderRow,
  maxHeight,
  paddingBottom = 0,
  accessibilityRole,
  style,
}: RowListProps<Row>) {
  return (
    <FlatList
      data={rows}
      keyExtractor={(_row, index) => String(index)}
      renderItem={({ item, index }) => <View style={{ height: rowHeight }}>{renderRow(item, index)}</View>}
      getItemLayout={(_rows, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
      initialNumToRender={MAX_VISIBLE_ROWS}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingBottom }}
      accessibilityRole={accessibilityRole}
      style={[{ flexGrow: 0, flexShrink: 1, height: rowHeight * rows.length + paddingBottom, maxHeight }, style]}
    />
  );
}
