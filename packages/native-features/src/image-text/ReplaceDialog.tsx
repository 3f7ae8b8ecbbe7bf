/*
 * Counts and replaces matches of a search text in the text that the parent passes in. The dialog
 * holds only the two inputs and the result counts. A replacement goes out through `onReplace`, and
 * the parent has to pass the new text back for the next search to see it. Editing an input clears
 * the count shown below it, and hiding the sheet resets everything.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InputLine } from '../components/Input';
import { LinearButton } from '../components/LinearButton';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { countMatches, replaceMatches } from './replaceText';

type ReplaceDialogProps = { ref?: Ref<SheetHandle>; text: string; onReplace: (text: string) => void };

/**
 * One object for both rows, so that a single assignment can reset the dialog.
 */
type Search = {
  searchText: string;
  replacement: string;
  /** Undefined until the user presses the button. */
  foundCount?: number;
  /**
   * Number of matches in the last replacement. Undefined again as soon as the replacement input is
   * edited.
   */
  replacedCount?: number;
};
/**
 * Serves as the initial state and as the reset value. It is shared, so updates have to copy the
 * state, as the spreads below do, and not change it in place.
 */
const EMPTY_SEARCH: Search = { searchText: '', replacement: '' };

/** Finds and replaces words everywhere in a text. Stays open for further replacements. */
export function ReplaceDialog({ ref, text, onReplace }: ReplaceDialogProps) {
  const [search, setSearch] = useState(EMPTY_SEARCH);
  const { searchText, replacement, foundCount, replacedCount } = search;

  // Only counts and leaves the text alone. A count of 0 is stored as well, so the row shows 共有0处
  // in addition to the toast.
  function find() {
    if (!searchText) return showToast('请输入要查找的内容');
    const count = countMatches(text, searchText);
    setSearch({ ...search, foundCount: count });
    if (count === 0) showToast('未找到匹配的内容');
  }
  // Does not need an earlier `find`. An empty replacement passes the checks, while an empty search
  // text is stopped before any matching.
  function replace() {
    if (!searchText) return showToast('请输入要替换的内容');
    // Counted afresh, because the text may have changed since the last search, and before the
    // replacement, because the new text no longer tells how many matches there were.
    const count = countMatches(text, searchText);
    if (count === 0) return showToast('文本中未找到要替换的内容');
    // Not reached without a match, so the parent gets no call for an unchanged text. With 3
    // matches the row then reads 已替换3处.
    onReplace(replaceMatches(text, searchText, replacement));
    setSearch({ ...search, replacedCount: count });
  }

  return (
    <ModalSheet ref={ref} title="批量替换" onHide={() => setSearch(EMPTY_SEARCH)}>
      <ReplaceRow
        label="查找"
        placeholder="输入查找内容"
        value={searchText}
        onChange={(next) => setSearch({ ...search, searchText: next, foundCount: undefined })}
        buttonText="查找"
        onPress={find}
        result={foundCount === undefined ? '' : `共有${foundCount}处`}
      />
      <ReplaceRow
        label="替换为"
        placeholder="输入替换内容"
        value={replacement}
        onChange={(next) => setSearch({ ...search, replacement: next, replacedCount: undefined })}
        buttonText="替换"
        onPress={replace}
        result={replacedCount === undefined ? '' : `已替换${replacedCount}处`}
      />
    </ModalSheet>
  );
}

type ReplaceRowProps = {
  label: string;
  placeholder: string;
  value: string;
  onChange: (value: string) => void;
  buttonText: string;
  onPress: () => void;
  /**
   * Empty as long as there is nothing to report.
   */
  result: string;
};

/**
 * The result line is rendered even when it is empty. Together with its minimum height of 36 units
 * this keeps the rows from jumping when a count appears.
 */
const ReplaceRow = ({ label, placeholder, value, onChange, buttonText, onPress, result }: ReplaceRowProps) => (
  <View style={styles.replaceRow}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.inputRow}>
      <InputLine
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        accessibilityLabel={label}
        style={styles.input}
      />
      <LinearButton
        text={buttonText}
        width={rpx(120)}
        height={rpx(90)}
        containerStyle={styles.button}
        onPress={onPress}
      />
    </View>
    <Text style={styles.result}>{result}</Text>
  </View>
);

const styles = StyleSheet.create({
  replaceRow: { gap: rpx(12), marginBottom: rpx(16) },
  label: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), color: COLORS.text },
  inputRow: { flexDirection: 'row', gap: rpx(16) },
  input: { flex: 1, minWidth: 0, height: rpx(90) },
  button: { borderRadius: rpx(RADII.card) },
  result: { minHeight: rpx(36), fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
});
