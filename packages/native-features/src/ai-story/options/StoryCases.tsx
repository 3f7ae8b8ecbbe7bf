import { useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ExampleSheet, type ExampleSheetHandle } from '../../components/hotCases/ExampleSheet';
import { HotCases } from '../../components/hotCases/HotCases';
import { Text } from '../../components/Text';
import { VideoPlayerController } from '../../components/video/VideoPlayerController';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { StoryCase, StoryConfig } from '../storyApi';
import { useStory } from '../storyStore';
import { getStoryTextRule, textLimitError } from '../storyTextLimits';

/** Four cards fill the width of the page. */
const CARD_SIZE = { width: 160, height: 230 };

const listExamples = ({ hot_case }: StoryConfig) =>
  hot_case
    .map((example) => ({ ...example, label: example.title }))
    .sort((one, other) => one.sort_order - other.sort_order);

/** Example videos. The user can copy their text into the form. */
export function StoryCases() {
  const { config, update } = useStory();
  const sheet = useRef<ExampleSheetHandle<StoryCase>>(null);
  if (config.hot_case.length === 0) return null;

  function findProblem({ story_description: text }: StoryCase) {
    const { limit, label } = getStoryTextRule(config);
    return textLimitError(text, limit, label, false);
  }
  return (
    <>
      <HotCases
        categories={[{ name: '', cases: listExamples(config) }]}
        cardSize={CARD_SIZE}
        onCasePress={(example) => sheet.current?.show(example)}
      />
      <ExampleSheet
        ref={sheet}
        getTitle={({ title }) => title}
        actionText="试一试"
        findProblem={findProblem}
        onAction={({ story_description: text }) => text.trim() && update({ text })}
      >
        {({ video_url, cover_url, story_description: text }) => (
          <ScrollView style={styles.body} contentContainerStyle={styles.content}>
            {video_url ? (
              <VideoPlayerController autoPlay uri={video_url} coverUrl={cover_url} style={styles.video} />
            ) : null}
            {text.trim() ? (
              <Text selectable style={styles.text}>
                {text}
              </Text>
            ) : null}
          </ScrollView>
        )}
      </ExampleSheet>
    </>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 0, flexShrink: 1, marginTop: rpx(28) },
  content: { gap: rpx(24) },
  video: { height: rpx(360), flexGrow: 0, flexShrink: 0, backgroundColor: COLORS.black },
  text: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42), color: COLORS.softText },
});
