/*
 * Puts the form of a template into a bottom sheet, with a submit button below the scrolling
 * fields. The values come from the parent and edits go back through change, which is why closing
 * the sheet loses nothing. The button receives check and submit as separate steps. The scroll area
 * may be up to 800 units high if the form has file fields, and 500 if it has only text fields.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import type { Ref } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AiNotice } from '../../components/AiNotice';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import type { SheetHandle } from '../../core/config.types';
import { COLORS } from '../../core/theme/designTokens';
import { SubmitButton } from '../../creation-settings/SubmitButton';
import { TemplateFields, type TemplateFieldsProps } from './TemplateFields';
import { templateRpx } from './templateRpx';

type TemplateDetailBottomSheetProps = TemplateFieldsProps & {
  /**
   * The parent opens and closes the sheet through this handle.
   */
  ref: Ref<SheetHandle>;
  /** Shows a toast and returns false if the form is incomplete. */
  check: () => boolean;
  submit: () => void;
};

/** The form of a template. Keeps its values when it is closed. */
export const TemplateDetailBottomSheet = ({
  ref,
  form,
  change,
  check,
  submit,
  onCoveredChange,
}: TemplateDetailBottomSheetProps) => (
  <BottomSheet
    ref={ref}
    label="制作同款"
    showHandle
    showClose={false}
    contentContainerStyle={styles.content}
    onHide={() => onCoveredChange?.(false)}
  >
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={{ maxHeight: templateRpx(form.files.length > 0 ? 800 : 500) }}
      contentContainerStyle={styles.fields}
      onScrollBeginDrag={dismissKeyboard}
    >
      <TemplateFields form={form} change={change} onCoveredChange={onCoveredChange} />
    </ScrollView>
    <LinearGradient pointerEvents="none" colors={['rgba(30, 31, 36, 0)', COLORS.sheet]} style={styles.fade} />
    <SubmitButton
      submitText="立即做同款"
      bottonWidth={templateRpx(690)}
      forceDeferredLogin
      onBeforeSubmit={check}
      onHandleNext={submit}
    />
    <AiNotice />
  </BottomSheet>
);

/**
 * Used three times, and the values must match. The fields end with 40 units of padding, so the
 * last one can scroll clear of the gradient. The gradient is 40 high with a margin of -40, so it
 * lies over the fields and adds no height. It ignores touches, which reach the fields below.
 */
const FADE = templateRpx(40);

const styles = StyleSheet.create({
  content: { paddingTop: templateRpx(36), paddingHorizontal: templateRpx(30) },
  fields: { gap: templateRpx(36), paddingBottom: FADE },
  // Shows that there are more fields below.
  fade: { height: FADE, marginTop: -FADE },
});
