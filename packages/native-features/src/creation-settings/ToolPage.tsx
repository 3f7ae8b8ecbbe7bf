import type { ComponentProps } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AiNotice } from '../components/AiNotice';
import { Page } from '../components/Page';
import { ScrollingForm } from '../components/ScrollingForm';
import { rpx } from '../core/theme/rpx';
import { SubmitButton } from './SubmitButton';

type PageProps = ComponentProps<typeof Page>;

type ToolFormProps = Pick<PageProps, 'children'> &
  ComponentProps<typeof SubmitButton> & {
    /** For the sections. */
    formStyle?: StyleProp<ViewStyle>;
  };

/** What a tool asks for, above the button that starts the task. */
export const ToolForm = ({ formStyle, children, ...button }: ToolFormProps) => (
  <>
    <ScrollingForm contentContainerStyle={formStyle}>{children}</ScrollingForm>
    <SubmitButton bottonWidth={rpx(690)} {...button} />
    <AiNotice />
  </>
);

/** The page of a tool that makes something by AI. */
export const ToolPage = ({ title, header, source, color, ...form }: PageProps & ToolFormProps) => (
  <Page {...{ title, header, source, color }}>
    <ToolForm {...form} />
  </Page>
);
