import type { ReactElement } from 'react';
import { FlatList, type StyleProp, View, type ViewStyle } from 'react-native';

type RowListProps<Row> = {
  rows: readonly Row[];
  rowHeight: number;
  renderRow: (row: Row, index: number) => ReactElement;
  maxHeight?: number;
  /** Free space that the user reaches after the last row. */
  foot?: number;
  accessibilityRole?: 'radiogroup';
  style?: StyleProp<ViewStyle>;
};

const ROWS_OF_A_FULL_SHEET = 12;

/** Rows of one height, so that a sheet knows its own at once and long lists need no measuring. */
export function RowList<Row>({
  rows,
  rowHeight,
  renderRow,
  maxHeight,
  foot = 0,
  accessibilityRole,
  style,
}: RowListProps<Row>) {
  return (
    <FlatList
      data={rows}
      keyExtractor={(_row, index) => String(index)}
      renderItem={({ item, index }) => <View style={{ height: rowHeight }}>{renderRow(item, index)}</View>}
      getItemLayout={(_rows, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
      initialNumToRender={ROWS_OF_A_FULL_SHEET}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingBottom: foot }}
      accessibilityRole={accessibilityRole}
      style={[{ flexGrow: 0, flexShrink: 1, height: rowHeight * rows.length + foot, maxHeight }, style]}
    />
  );
}
