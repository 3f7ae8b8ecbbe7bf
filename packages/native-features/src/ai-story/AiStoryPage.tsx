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

/** AI故事: creates a video from a story. Each kind of story has its own tab and form. */
export function AiStoryPage() {
  const { initialParams, key } = useInitialParams<'storyRetry'>();
  return (
    <Page title="AI故事创作">
      <Stories key={key} storyRetry={initialParams.storyRetry} />
    </Page>
  );
}

function Stories({ storyRetry }: { storyRetry?: string }) {
  const { loaded, problem, error, select, reload } = useStories(storyRetry);
  if (problem) return <LoadFailed error={error} title={problem} onRetry={reload} />;
  if (!loaded) return <StoryLoading />;
  const { stories, selected } = loaded;
  return (
    <>
      <TabSwitcher
        tabs={stories.map(({ config }) => ({ id: config.story_key, name: config.display_name }))}
        activeTab={selected.config.story_key}
        onTabPress={(_key, index) => select(stories[index] ?? selected)}
        contentPaddingStart={SIDE}
        contentPaddingEnd={SIDE}
        containerStyle={styles.tabs}
        contentStyle={styles.tabNames}
        textActiveStyle={styles.activeTab}
        textInactiveStyle={styles.inactiveTab}
      />
      <StoryForm story={selected} />
    </>
  );
}

function StoryForm({ story: selected }: { story: Story }) {
  // Deferred, as the form takes time to render and the pressed tab must react at once.
  const story = useDeferredValue(selected);
  const { check, create } = useStorySubmission(story);
  return (
    <ToolForm
      // Another story starts scrolled to the top.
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
  tabs: { marginVertical: rpx(16) },
  tabNames: { gap: rpx(44), paddingBottom: rpx(12) },
  inactiveTab: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44), fontWeight: 'normal' },
  activeTab: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44) },
  sections: { paddingTop: rpx(16) },
});
