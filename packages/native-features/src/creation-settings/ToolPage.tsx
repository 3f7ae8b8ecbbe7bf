import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { AiNotice } from '../components/AiNotice';
import { Page } from '../components/Page';
import { rpx } from '../core/rpx';
import { SubmitButton } from './SubmitButton';

type ToolPageProps = ComponentProps<typeof Page> &
  Pick<ComponentProps<typeof SubmitButton>, 'submitText' | 'disabled' | 'taskType' | 'onBeforeSubmit' | 'onHandleNext'>;

/** The frame of a tool's page: a form that scrolls, above the button that starts the task. */
export const ToolPage = ({
  submitText,
  disabled,
  taskType,
  onBeforeSubmit,
  onHandleNext,
  children,
  ...page
}: ToolPageProps) => (
  <Page {...page}>
    <KeyboardAwareScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.form}
    >
      {children}
    </KeyboardAwareScrollView>
    <SubmitButton
      submitText={submitText}
      bottonWidth={rpx(690)}
      disabled={disabled}
      taskType={taskType}
      onBeforeSubmit={onBeforeSubmit}
      onHandleNext={onHandleNext}
    />
    <AiNotice />
  </Page>
);

const styles = StyleSheet.create({
  form: { gap: rpx(36), paddingHorizontal: rpx(30), paddingTop: rpx(20), paddingBottom: rpx(40) },
});
