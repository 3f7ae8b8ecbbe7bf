import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChapterField } from '../../components/ChapterField';
import { FieldWrapper } from '../../components/FieldWrapper';
import { HorizontalScroll } from '../../components/HorizontalScroll';
import { OptionCell } from '../../components/OptionCell';
import { ScrollingForm } from '../../components/ScrollingForm';
import { ShortTextField } from '../../components/ShortTextField';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { RatioShape } from '../../video-models/RatioShape';
import type { AiComicConfig, AiComicImportInput } from '../aiComicApi';
import { StepFooter } from '../StepFooter';
import { ComicStyleChoice } from './ComicStyleChoice';
import {
  type ComicForm,
  findProblem,
  getAliasLimit,
  getChapterLimit,
  getInitialForm,
  toImportInput,
} from './comicForm';

type ImportStepProps = {
  config: AiComicConfig;
  /** The previous input of an existing comic. */
  initial?: AiComicImportInput;
  isBusy: boolean;
  onVerify?: () => void;
  onSubmit: (input: AiComicImportInput) => void;
};

/** The form with the chapter of a novel and the style of the comic. */
export function ImportStep({ config, initial, isBusy, onVerify, onSubmit }: ImportStepProps) {
  const [form, setForm] = useState(() => getInitialForm(config, initial));
  const change = (changes: Partial<ComicForm>) => setForm((current) => ({ ...current, ...changes }));

  function submit() {
    dismissKeyboard();
    const problem = findProblem(form, config);
    if (problem) showToast(problem);
    else onSubmit(toImportInput(form, config));
  }
  return (
    <View style={styles.step}>
      <ScrollingForm keyboardDismissMode="on-drag" contentContainerStyle={styles.form}>
        <FieldWrapper title="小说章节">
          <ChapterField
            text={form.chapter}
            limit={getChapterLimit(config)}
            onChange={(chapter) => change({ chapter })}
          />
        </FieldWrapper>
        <FieldWrapper title="选择漫画画风" required>
          <ComicStyleChoice config={config} style={form.style} reference={form.reference} onChange={change} />
        </FieldWrapper>
        <FieldWrapper title="推广别名" headerRight={<Text style={styles.optional}>可选</Text>}>
          <ShortTextField
            limit={getAliasLimit(config)}
            text={form.alias}
            placeholder="生成后会在图片右下角自动添加别名"
            onChange={(alias) => change({ alias })}
          />
        </FieldWrapper>
        <FieldWrapper title="画幅比例">
          <HorizontalScroll accessibilityRole="radiogroup">
            {config.aspect_ratios.map((ratio) => (
              <OptionCell
                key={ratio}
                isSelected={ratio === form.ratio}
                style={styles.ratio}
                onPress={() => change({ ratio })}
              >
                <View style={styles.shape}>
                  <RatioShape ratio={ratio} />
                </View>
                <Text style={[styles.ratioText, ratio === form.ratio && styles.selectedText]}>{ratio}</Text>
              </OptionCell>
            ))}
          </HorizontalScroll>
        </FieldWrapper>
      </ScrollingForm>
      <StepFooter text="开始创作" disabled={isBusy} onVerify={onVerify} onPress={submit} />
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1 },
  form: { gap: rpx(32), paddingTop: rpx(28), paddingBottom: rpx(28) },
  optional: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note) },
  ratio: { width: rpx(162), height: rpx(148), alignItems: 'center', justifyContent: 'center', gap: rpx(12) },
  shape: { height: rpx(56), justifyContent: 'center' },
  ratioText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36) },
  selectedText: { color: COLORS.text },
});
