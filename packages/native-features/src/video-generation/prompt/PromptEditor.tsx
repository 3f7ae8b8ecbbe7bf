import Sparkles from 'lucide-react-native/icons/sparkles';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FramedButton } from '../../components/FramedButton';
import { LongTextField } from '../../components/LongTextField';
import { PasteButton } from '../../components/PasteButton';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { QuickOption } from '../../video-models/videoModelApi';
import { PromptDirections } from './PromptDirections';
import { type PromptPolishHandle, PromptPolishSheet } from './PromptPolishSheet';

export type PromptEditorHandle = { setText: (text: string) => void };

type PromptEditorProps = {
  ref?: Ref<PromptEditorHandle>;
  initialText?: string;
  placeholder: string;
  textLimit: number;
  options: readonly QuickOption[];
  taskType: number;
  imageUris: readonly string[];
  onChange: (text: string) => void;
  /** The editor already shows the text of the option. */
  onQuickOptionSelect: (option: QuickOption) => void;
};

/** An editor for the description of a video, with prepared texts and a sheet that improves the text with AI. */
export function PromptEditor({
  ref,
  initialText = '',
  placeholder,
  textLimit,
  options,
  taskType,
  imageUris,
  onChange,
  onQuickOptionSelect,
}: PromptEditorProps) {
  const polishSheet = useRef<PromptPolishHandle>(null);
  const [text, setText] = useState(initialText);
  const [selectedOption, setSelectedOption] = useState<QuickOption>();

  function change(next: string, option?: QuickOption) {
    setText(next);
    setSelectedOption(option);
    onChange(next);
  }
  useImperativeHandle(ref, () => ({ setText: (next) => change(next) }));

  return (
    <View style={styles.editor}>
      <LongTextField
        text={text}
        limit={textLimit}
        name="描述"
        label="灵感描述"
        placeholder={placeholder}
        height={316}
        onChange={(next) => change(next)}
      >
        <PasteButton onPaste={(pasted) => change(text + pasted)} />
        <FramedButton
          isSmall
          text="AI 润色"
          icon={<Sparkles size={rpx(26)} color={COLORS.text} />}
          disabled={!text.trim() || text.length > textLimit}
          onPress={() => polishSheet.current?.show(text)}
        />
      </LongTextField>
      {options.length ? (
        <PromptDirections
          options={options}
          selected={selectedOption}
          onSelect={(option) => {
            change(option.desc || text, option);
            onQuickOptionSelect(option);
          }}
        />
      ) : null}
      <PromptPolishSheet
        ref={polishSheet}
        limit={textLimit}
        taskType={taskType}
        imageUris={imageUris}
        onUse={(polished) => change(polished)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ editor: { gap: rpx(40) } });
