import PenLine from 'lucide-react-native/icons/pen-line';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../../components/BlockHeading';
import { FramedButton } from '../../components/FramedButton';
import { PasteButton } from '../../components/PasteButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { TextCounter } from '../../components/TextCounter';
import { Warning } from '../../components/Warning';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import type { StoryKey } from '../../core/tools';
import { useStory, useStoryState } from '../storyStore';
import { countStoryText, getStoryTextRule, textLimitError } from '../storyTextLimits';
import { StoryWritingSheet } from './StoryWritingSheet';

const TITLES: { [Key in StoryKey]?: string } = {
  life_copy: '文案（选填）',
  children_education: '故事 / 知识 / 道理',
};

type StoryTextFrameProps = {
  headingAction?: ReactNode;
  /** Adds a button that mentions an image. */
  onMention?: () => void;
  /** Covers the text. */
  overlay?: ReactNode;
  children: ReactNode;
};

/** The frame around a story's text, with a heading above and buttons below. */
export function StoryTextFrame({ headingAction, onMention, overlay, children }: StoryTextFrameProps) {
  const { config, update, getDraft } = useStory();
  const { story_key, reference_config, life_copy_config } = config;
  const text = useStoryState((draft) => draft.text);
  const { limit, label } = getStoryTextRule(config);
  const problem = textLimitError(text, limit, label, false);
  const writingSheet = useRef<SheetHandle>(null);

  function openWritingSheet() {
    const { text: currentText, keyword } = getDraft();
    const limitProblem =
      textLimitError(currentText, limit, '文案', false) ??
      (life_copy_config && textLimitError(keyword, life_copy_config.keyword_limit, '关键词'));
    if (limitProblem) showToast(limitProblem);
    else writingSheet.current?.show();
  }

  return (
    <View style={styles.section}>
      <View onTouchStart={dismissKeyboard}>
        <BlockHeading icon={PenLine} title={TITLES[story_key] ?? '故事描述'}>
          {headingAction}
        </BlockHeading>
      </View>
      <View style={styles.box}>
        {children}
        <View style={styles.tools} onTouchStart={dismissKeyboard}>
          <PasteButton onPaste={(pasted) => update((draft) => ({ text: draft.text + pasted }))} />
          {reference_config.enabled || life_copy_config ? (
            <FramedButton
              isSmall
              text="AI生成创意"
              icon={<Sparkles size={rpx(26)} color={COLORS.text} />}
              onPress={openWritingSheet}
            />
          ) : null}
          {onMention ? (
            <PressableDebounce accessibilityRole="button" style={styles.mention} onPress={onMention}>
              <Text style={styles.mentionText}>@引用</Text>
            </PressableDebounce>
          ) : null}
          <TextCounter
            text={text}
            length={countStoryText(text, limit.count_rule)}
            limit={limit.max_length}
            name="文案"
            onClear={() => update({ text: '' })}
          />
        </View>
        {problem ? <Warning text={problem} /> : null}
        {overlay}
      </View>
      <StoryWritingSheet ref={writingSheet} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The overlay also covers the sections below.
  section: { gap: rpx(20), zIndex: 1 },
  box: { gap: rpx(20), padding: rpx(20), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  tools: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  mention: {
    height: rpx(56),
    justifyContent: 'center',
    paddingHorizontal: rpx(18),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.glass,
  },
  mentionText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note) },
});
