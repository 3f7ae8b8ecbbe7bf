import { StyleSheet, View } from 'react-native';
import { FieldWrapper } from '../../components/FieldWrapper';
import { InputLine } from '../../components/Input';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { Warning } from '../../components/Warning';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ACCENT } from '../accent';
import type { CharacterForm } from './useCharacterForm';

const FIELDS = [
  { name: 'identity', label: '身份', isLong: false },
  { name: 'appearance', label: '外貌特征', isLong: true },
  { name: 'clothing', label: '服装', isLong: true },
  { name: 'personality', label: '性格', isLong: true },
  { name: 'supplement_text', label: '补充说明', isLong: true },
] as const;

/** The fields of a new character. The button next to the name fills them in from the chapter. */
export function NewCharacterFields({ form }: { form: CharacterForm }) {
  const { values, change, activity, problem, extract } = form;
  const isExtracting = activity === 'extracting';
  return (
    <>
      <FieldWrapper title="人物名称" required>
        <View style={styles.search}>
          <InputLine
            value={values.name}
            editable={!isExtracting}
            placeholder="请输入小说中已有的人物名称"
            accessibilityLabel="人物名称"
            style={styles.name}
            onChangeText={(name) => change({ name })}
          />
          <PressableDebounce
            accessibilityRole="button"
            disabled={activity !== undefined}
            style={[styles.extract, activity && styles.disabled]}
            onPress={extract}
          >
            <Text style={styles.extractText}>{isExtracting ? '提取中' : '提取'}</Text>
          </PressableDebounce>
        </View>
        {problem ? <Warning text={problem} /> : null}
      </FieldWrapper>
      {isExtracting ? (
        <View style={styles.card}>
          <Text style={styles.cardTitle}>{`正在提取“${values.name.trim()}”的人物设定`}</Text>
          <Text style={styles.cardText}>正在定位人物相关段落，请稍候</Text>
        </View>
      ) : null}
      {FIELDS.map(({ name, label, isLong }) => {
        const isEditable = !isExtracting || name === 'supplement_text';
        return (
          <FieldWrapper key={name} title={label}>
            <InputLine
              multiline={isLong}
              value={values[name]}
              editable={isEditable}
              placeholder={`请输入${label}`}
              accessibilityLabel={label}
              style={[isLong && styles.long, !isEditable && styles.readOnly]}
              onChangeText={(text) => change({ [name]: text })}
            />
          </FieldWrapper>
        );
      })}
      {values.source_text ? (
        <View style={[styles.card, styles.source]}>
          <Text style={styles.cardTitle}>原文依据</Text>
          <Text style={styles.cardText}>{values.source_text}</Text>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  long: { height: rpx(132), paddingVertical: rpx(22), lineHeight: rpx(42) },
  readOnly: { color: COLORS.dimText },
  search: {
    flexDirection: 'row',
    borderWidth: rpx(2),
    borderColor: ACCENT,
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
  },
  name: { flex: 1, borderRadius: 0 },
  extract: { minWidth: rpx(132), alignItems: 'center', justifyContent: 'center', backgroundColor: ACCENT },
  disabled: { opacity: 0.5 },
  extractText: { color: COLORS.page, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold' },
  card: { gap: rpx(8), padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.raised },
  source: { borderLeftWidth: rpx(6), borderLeftColor: ACCENT },
  cardTitle: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
  cardText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
});
