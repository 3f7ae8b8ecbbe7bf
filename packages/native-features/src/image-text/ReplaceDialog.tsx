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

type Search = {
  wanted: string;
  replacement: string;
  /** Undefined while what is typed was not looked for. */
  found?: number;
  replaced?: number;
};
const NOTHING: Search = { wanted: '', replacement: '' };

/** Replaces the same words everywhere in a text. It stays open for the next ones. */
export function ReplaceDialog({ ref, text, onReplace }: ReplaceDialogProps) {
  const [search, setSearch] = useState(NOTHING);
  const { wanted, replacement, found, replaced } = search;

  function find() {
    if (!wanted) return showToast('请输入要查找的内容');
    const count = countMatches(text, wanted);
    setSearch({ ...search, found: count });
    if (count === 0) showToast('未找到匹配的内容');
  }
  function replace() {
    if (!wanted) return showToast('请输入要替换的内容');
    const count = countMatches(text, wanted);
    if (count === 0) return showToast('文本中未找到要替换的内容');
    onReplace(replaceMatches(text, wanted, replacement));
    setSearch({ ...search, replaced: count });
  }

  return (
    <ModalSheet ref={ref} title="批量替换" onHide={() => setSearch(NOTHING)}>
      <Words
        label="查找"
        placeholder="输入查找内容"
        value={wanted}
        onChange={(next) => setSearch({ ...search, wanted: next, found: undefined })}
        action="查找"
        onAct={find}
        result={found === undefined ? '' : `共有${found}处`}
      />
      <Words
        label="替换为"
        placeholder="输入替换内容"
        value={replacement}
        onChange={(next) => setSearch({ ...search, replacement: next, replaced: undefined })}
        action="替换"
        onAct={replace}
        result={replaced === undefined ? '' : `已替换${replaced}处`}
      />
    </ModalSheet>
  );
}

type WordsProps = {
  label: string;
  placeholder: string;
  value: string;
  onChange: (value: string) => void;
  action: string;
  onAct: () => void;
  result: string;
};

const Words = ({ label, placeholder, value, onChange, action, onAct, result }: WordsProps) => (
  <View style={styles.words}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.row}>
      <InputLine
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        accessibilityLabel={label}
        style={styles.input}
      />
      <LinearButton text={action} width={rpx(120)} height={rpx(90)} containerStyle={styles.action} onPress={onAct} />
    </View>
    <Text style={styles.result}>{result}</Text>
  </View>
);

const styles = StyleSheet.create({
  words: { gap: rpx(12), marginBottom: rpx(16) },
  label: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), color: COLORS.text },
  row: { flexDirection: 'row', gap: rpx(16) },
  input: { flex: 1, minWidth: 0, height: rpx(90) },
  action: { borderRadius: rpx(RADII.card) },
  result: { minHeight: rpx(36), fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
});
