import { useDeferredValue } from 'react';
import { StyleSheet } from 'react-native';
import { useInitialParams } from '../account/useInitialParams';
import { LoadFailed } from '../components/LoadFailed';
import { Page } from '../components/Page';
import { TabSwitcher } from '../components/TabSwitcher';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { ToolForm } from '../creation-settings/ToolPage';
import { StoryLoading } from './StoryLoading';
import { StorySections } from './StorySections';
import { type Story, StoryContext } from './storyStore';
import { useStories } from './useStories';
import { useStorySubmission } from './useStorySubmission';

/** AI故事: makes a film of a story. Each kind of story asks for other things. */
export function AiStoryPage() {
  const { start, key } = useInitialParams<'storyRetry'>();
  return (
    <Page title="AI故事创作">
      <Stories key={key} storyRetry={start.storyRetry} />
    </Page>
  );
}

function Stories({ storyRetry }: { storyRetry?: string }) {
  const { open, problem, error, show, reload } = useStories(storyRetry);
  if (problem) return <LoadFailed error={error} title={problem} onRetry={reload} />;
  if (!open) return <StoryLoading />;
  const { stories, shown } = open;
  return (
    <>
      <TabSwitcher
        tabs={stories.map(({ config }) => ({ id: config.story_key, name: config.display_name }))}
        activeTab={shown.config.story_key}
        onTabPress={(_key, index) => show(stories[index] ?? shown)}
        contentPaddingStart={SIDE}
        contentPaddingEnd={SIDE}
        containerStyle={styles.kinds}
        contentStyle={styles.kindNames}
        textActiveStyle={styles.shownKind}
        textInactiveStyle={styles.kind}
      />
      <StoryForm story={shown} />
    </>
  );
}

function StoryForm({ story: shown }: { story: Story }) {
  // The new one is drawn bit by bit, so that the press shows at once.
  const story = useDeferredValue(shown);
  const { check, create } = useStorySubmission(story);
  return (
    <ToolForm
      // Another story starts at its top.
      key={story.id}
      formStyle={styles.sections}
      submitText="开始创作"
      taskType={story.config.task_type}
      onBeforeSubmit={check}
      onHandleNext={create}
    >
      <StoryContext value={story}>
        <StorySections />
      </StoryContext>
    </ToolForm>
  );
}

const SIDE = rpx(30);

const styles = StyleSheet.create({
  kinds: { marginVertical: rpx(16) },
  kindNames: { gap: rpx(44), paddingBottom: rpx(12) },
  kind: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44), fontWeight: 'normal' },
  shownKind: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44) },
  sections: { paddingTop: rpx(16) },
});
