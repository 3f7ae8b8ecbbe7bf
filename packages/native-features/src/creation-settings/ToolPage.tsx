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
    /** The style of the scrolling content. */
    formStyle?: StyleProp<ViewStyle>;
  };

/** The form of a tool, above the button that creates the task. */
export const ToolForm = ({ formStyle, children, ...button }: ToolFormProps) => (
  <>
    <ScrollingForm contentContainerStyle={formStyle}>{children}</ScrollingForm>
    <SubmitButton bottonWidth={rpx(690)} {...button} />
    <AiNotice />
  </>
);

export const ToolPage = ({ title, header, source, color, ...form }: PageProps & ToolFormProps) => (
  <Page {...{ title, header, source, color }}>
    <ToolForm {...form} />
  </Page>
);
