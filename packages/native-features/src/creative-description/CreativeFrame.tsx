import AtSign from 'lucide-react-native/icons/at-sign';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../components/BlockHeading';
import { FramedButton } from '../components/FramedButton';
import { PasteButton } from '../components/PasteButton';
import { PressableDebounce } from '../components/PressableDebounce';
import { TextCounter } from '../components/TextCounter';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { CREATIVE_TEXT_LIMIT } from './creativeTextLimit';

export type CreativeFrameProps = {
  value: string;
  /** Label of the button that calls `onAIGenerate`. */
  generateText?: string;
  onAIGenerate?: () => void;
  /** Adds the button "AI优化". */
  onAIOptimize?: () => void;
  /** In design units. */
  sectionMarginTop?: number;
  showTitleOptional?: boolean;
  headingAction?: ReactNode;
  onPaste: (text: string) => void;
  onClear: () => void;
  /** Adds the button "@". */
  onMention?: () => void;
  aboveText?: ReactNode;
  /** Drawn over the box. */
  overlay?: ReactNode;
  children: ReactNode;
};

/** The title, and a box with the text field and its buttons. */
export function CreativeFrame(props: CreativeFrameProps) {
  const { sectionMarginTop = 6, showTitleOptional, headingAction, aboveText, overlay, children } = props;
  return (
    <View style={[styles.section, { marginTop: rpx(sectionMarginTop) }]}>
      <View onTouchStart={dismissKeyboard}>
        <BlockHeading icon={Lightbulb} title="创意描述" note={showTitleOptional ? '【选填】' : undefined}>
          {headingAction}
        </BlockHeading>
      </View>
      <View style={styles.box}>
        {aboveText}
        {children}
        <Tools {...props} />
        {overlay}
      </View>
    </View>
  );
}

function Tools({
  value,
  generateText = 'AI生成创意',
  onAIGenerate,
  onAIOptimize,
  onPaste,
  onClear,
  onMention,
}: CreativeFrameProps) {
  return (
    <View style={styles.row} onTouchStart={dismissKeyboard}>
      <PasteButton
        failure="粘贴失败"
        onPaste={(text) => {
          if (text) onPaste(text);
        }}
      />
      <FramedButton
        isSmall
        text={generateText}
        icon={<Sparkles size={rpx(26)} color={COLORS.text} />}
        onPress={() => onAIGenerate?.()}
      />
      {onAIOptimize ? <FramedButton isSmall text="AI优化" onPress={onAIOptimize} /> : null}
      {onMention ? (
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="引用上传的文件"
          style={styles.mention}
          onPress={onMention}
        >
          <AtSign size={rpx(28)} color={COLORS.text} />
        </PressableDebounce>
      ) : null}
      <TextCounter text={value} limit={CREATIVE_TEXT_LIMIT} name="创意描述" onClear={onClear} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Draws `overlay` above the sections that follow.
  section: { gap: rpx(20), zIndex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  box: { gap: rpx(20), padding: rpx(20), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  mention: {
    height: rpx(56),
    justifyContent: 'center',
    paddingHorizontal: rpx(16),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
});
