import { LinearGradient } from 'expo-linear-gradient';
import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import type { Ref } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AiNotice } from '../../components/AiNotice';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import type { SheetHandle } from '../../core/config.types';
import { COLORS } from '../../core/look';
import { rpx } from '../../core/rpx';
import { SubmitButton } from '../../creation-settings/SubmitButton';
import { ChoiceField } from './ChoiceField';
import { FileField } from './FileField';
import { TextField } from './TextField';
import type { TemplateForm, TemplateFormValues } from './templateForm';

type TemplateDetailBottomSheetProps = {
  ref: Ref<SheetHandle>;
  form: TemplateForm;
  change: (field: string, value: TemplateFormValues[string]) => void;
  /** Says what is missing. */
  check: () => boolean;
  submit: () => void;
  /** An album or a preview lies over everything. */
  onCover: (isCovered: boolean) => void;
};

/** What a template asks for. What the user has entered stays when it is closed. */
export const TemplateDetailBottomSheet = ({
  ref,
  form: { files, texts },
  change,
  check,
  submit,
  onCover,
}: TemplateDetailBottomSheetProps) => (
  <BottomSheet
    ref={ref}
    showHandle
    showClose={false}
    contentContainerStyle={styles.content}
    onHide={() => onCover(false)}
  >
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={{ maxHeight: rpx(files.length > 0 ? 800 : 500) }}
      contentContainerStyle={styles.fields}
      onScrollBeginDrag={dismissKeyboard}
    >
      {files.map((field) =>
        field.is_show ? (
          <FileField
            key={field.field}
            field={field}
            onChange={(value) => change(field.field, value)}
            onCover={onCover}
          />
        ) : null,
      )}
      {texts.map((field) => {
        if (!field.is_show) return null;
        const Field = field.resolutionOptions?.length ? ChoiceField : TextField;
        return <Field key={field.field} field={field} onChange={(value) => change(field.field, value)} />;
      })}
    </ScrollView>
    <LinearGradient pointerEvents="none" colors={['rgba(30, 31, 36, 0)', COLORS.sheet]} style={styles.fade} />
    <SubmitButton
      submitText="立即做同款"
      bottonWidth={rpx(690)}
      forceDeferredLogin
      onBeforeSubmit={check}
      onHandleNext={submit}
    />
    <AiNotice />
  </BottomSheet>
);

const FADE = rpx(40);

const styles = StyleSheet.create({
  content: { paddingTop: rpx(36), paddingHorizontal: rpx(30) },
  fields: { gap: rpx(36), paddingBottom: FADE },
  // Fields that end at the edge would look like the last ones.
  fade: { height: FADE, marginTop: -FADE },
});
