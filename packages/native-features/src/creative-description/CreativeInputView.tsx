import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Input } from '../components/Input';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { AttachmentInput, type AttachmentInputProps } from './AttachmentInput';
import { CreativeFrame, type CreativeFrameProps } from './CreativeFrame';
import { SelectedTag, type SelectedTagProps } from './SelectedTag';
import { useSyncedText } from './useSyncedText';

/** The caret stays this long at the start of a new text, so that the field scrolls there. */
const CARET_HOLD_MS = 48;

type SharedProps = Pick<
  CreativeFrameProps,
  'value' | 'generateText' | 'onAIGenerate' | 'onAIOptimize' | 'sectionMarginTop' | 'showTitleOptional'
> & {
  onChange: (text: string) => void;
  placeholder?: string;
  /** In design units. */
  inputHeight?: number;
  /** Shown above the text. Ignored with `enableAttachments`. */
  tag?: SelectedTagProps;
};

type CreativeInputViewProps = SharedProps &
  Partial<AttachmentInputProps> & {
    /** The user can attach files and mention them in the text. */
    enableAttachments?: boolean;
  };

/** The input field for the description of a video. The page must check its length. */
export function CreativeInputView({
  enableAttachments = false,
  placeholder = '例如: 根据商品图片生成商品带货视频',
  inputHeight = 318,
  ...props
}: CreativeInputViewProps) {
  const Input = enableAttachments ? AttachmentInput : PlainInput;
  return <Input {...props} placeholder={placeholder} inputHeight={inputHeight} />;
}

function PlainInput({ onChange, placeholder, inputHeight, tag, ...frame }: SharedProps & { inputHeight: number }) {
  const { value } = frame;
  const [externalText, setExternalText] = useState('');
  const { report } = useSyncedText(value, onChange, setExternalText);
  useEffect(() => {
    if (!externalText) return;
    const timer = setTimeout(() => setExternalText(''), CARET_HOLD_MS);
    return () => clearTimeout(timer);
  }, [externalText]);

  return (
    <CreativeFrame
      {...frame}
      onPaste={(text) => report(value + text)}
      onClear={() => report('')}
      aboveText={tag ? <SelectedTag {...tag} /> : null}
    >
      <Input
        multiline
        value={value}
        selection={externalText && externalText === value ? { start: 0, end: 0 } : undefined}
        placeholder={placeholder}
        accessibilityLabel="创意描述"
        style={[styles.input, { height: rpx(inputHeight) }]}
        onChangeText={report}
      />
    </CreativeFrame>
  );
}

const styles = StyleSheet.create({
  input: {
    padding: 0,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(38),
  },
});
