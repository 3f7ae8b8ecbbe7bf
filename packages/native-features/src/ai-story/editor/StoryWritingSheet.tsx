import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionHeading } from '../../components/SectionHeading';
import { StreamedTextSheet } from '../../components/streamedText/StreamedTextSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useStory, useStoryState } from '../storyStore';
import { countStoryText, getStoryTextRule } from '../storyTextLimits';

/** AI writes the story, based on the user's current text. */
export function StoryWritingSheet({ ref }: { ref?: Ref<SheetHandle> }) {
  const { config, getDraft, update } = useStory();
  const currentText = useStoryState((draft) => draft.text);
  const { limit } = getStoryTextRule(config);

  async function getData() {
    const { text, keyword } = getDraft();
    return {
      task_type: config.task_type,
      source_text: text,
      title: config.story_key === 'life_copy' ? keyword : undefined,
    };
  }

  return (
    <StreamedTextSheet
      ref={ref}
      title="AI生成创意"
      closeLabel="关闭"
      resultName="生成文案"
      hint="点击生成后即可生成创意描述"
      startText="生成创意"
      runningText="生成中…"
      request={{
        path: '/api/task/ai/story/creative/generate',
        failureText: '生成失败，请重试',
        hasEndMark: true,
        getData,
      }}
      canStart
      limit={limit.max_length}
      countText={(result) => countStoryText(result, limit.count_rule)}
      onUse={(text) => update({ text, creativeContext: text })}
    >
      {currentText ? (
        <>
          <SectionHeading title="创意描述" />
          <View style={styles.currentText}>
            <Text selectable style={styles.text}>
              {currentText}
            </Text>
          </View>
        </>
      ) : null}
    </StreamedTextSheet>
  );
}

const styles = StyleSheet.create({
  currentText: { padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.raised },
  text: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38) },
});
