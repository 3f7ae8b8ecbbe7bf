import { type StyleProp, useWindowDimensions, type ViewStyle } from 'react-native';
import { rpx } from '../core/theme/rpx';
import { SubmitButtonRow } from './SubmitButtonRow';
import { type SubmitPressOptions, useSubmitPress } from './useSubmitPress';

type Scale = (length: number) => number;

export const getSingleSubmitButtonWidth = (scale: Scale, windowWidth: number) =>
  Math.min(scale(710), Math.max(windowWidth - scale(46), scale(300)));

const getPairedSubmitButtonWidth = (scale: Scale, windowWidth: number) =>
  Math.min(scale(332), Math.max((windowWidth - scale(70)) / 2, scale(140)));

type SubmitButtonProps = SubmitPressOptions & {
  submitText: string;
  /** Adds a second button. */
  secondaryText?: string;
  disabled?: boolean;
  /** Requires a login regardless of `taskType`. */
  forceDeferredLogin?: boolean;
  /** The width of each button. */
  bottonWidth?: number;
  style?: StyleProp<ViewStyle>;
};

/** The button that creates the task of a tool page. Its default width depends on the window. */
export function SubmitButton({
  submitText,
  secondaryText,
  disabled = false,
  forceDeferredLogin = false,
  bottonWidth,
  style,
  ...options
}: SubmitButtonProps) {
  const { width: windowWidth } = useWindowDimensions();
  const press = useSubmitPress(options, forceDeferredLogin);
  const getWidth = secondaryText ? getPairedSubmitButtonWidth : getSingleSubmitButtonWidth;
  const width = bottonWidth ?? getWidth(rpx, windowWidth);
  return (
    <SubmitButtonRow
      primary={{ text: submitText, width }}
      secondary={secondaryText ? { text: secondaryText, width } : undefined}
      disabled={disabled}
      onPress={press}
      style={style}
    />
  );
}
