import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Input } from '../components/Input';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { AttachmentInput, type AttachmentInputProps } from './AttachmentInput';
import { ChosenTag, type ChosenTagProps } from './ChosenTag';
import { CreativeFrame, type CreativeFrameProps } from './CreativeFrame';
import { useSyncedText } from './useSyncedText';

/** A caret that is held at the start for that long brings the start of the text into view. */
const CARET_HOLD_MS = 48;

type SharedProps = Pick<
  CreativeFrameProps,
  'value' | 'generateText' | 'onAIGenerate' | 'onAIOptimize' | 'sectionMarginTop' | 'showTitleOptional'
> & {
  onChange: (text: string) => void;
  placeholder?: string;
  /** In design units. */
  inputHeight?: number;
  /** Stands above a text without attachments. */
  tag?: ChosenTagProps;
};

type CreativeInputViewProps = SharedProps &
  Partial<AttachmentInputProps> & {
    /** The user may add files and mention them in the text. */
    enableAttachments?: boolean;
  };

/** Takes the description of the video that is to be made. Whether it is too long is for the page to say. */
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
  const [newText, setNewText] = useState('');
  const { report } = useSyncedText(value, onChange, setNewText);
  useEffect(() => {
    if (!newText) return;
    const timer = setTimeout(() => setNewText(''), CARET_HOLD_MS);
    return () => clearTimeout(timer);
  }, [newText]);

  return (
    <CreativeFrame
      {...frame}
      onPaste={(text) => report(value + text)}
      onClear={() => report('')}
      aboveText={tag ? <ChosenTag {...tag} /> : null}
    >
      <Input
        multiline
        value={value}
        selection={newText && newText === value ? { start: 0, end: 0 } : undefined}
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
