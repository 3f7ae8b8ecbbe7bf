import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import { StyleSheet } from 'react-native';
import { useVisitor } from '../account/useVisitor';
import { AiNotice } from '../components/AiNotice';
import { LoadFailed } from '../components/LoadFailed';
import { Page } from '../components/Page';
import { TabSwitcher } from '../components/TabSwitcher';
import { COLORS, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { useRouteParams } from '../core/useRouteParams';
import { SubmitButton } from '../creation-settings/SubmitButton';
import { StoryLoading } from './StoryLoading';
import { StorySections } from './StorySections';
import { type Story, StoryContext } from './storyStore';
import { useStories } from './useStories';
import { useStorySubmission } from './useStorySubmission';

/** AI故事: makes a film of a story. Each kind of story asks for other things. */
export function AiStoryPage() {
  const { storyRetry } = useRouteParams<'storyRetry'>();
  const visitor = useVisitor();
  return (
    <Page title="AI故事创作">
      <Stories key={visitor} storyRetry={visitor === 0 ? storyRetry : undefined} />
    </Page>
  );
}

function Stories({ storyRetry }: { storyRetry?: string }) {
  const { open, problem, show, reload } = useStories(storyRetry);
  if (problem) return <LoadFailed title={problem} onRetry={reload} />;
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

function StoryForm({ story }: { story: Story }) {
  const { check, create } = useStorySubmission(story);
  return (
    <>
      <KeyboardAwareScrollView
        // Another story starts at its top.
        key={story.id}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.form}
        contentContainerStyle={styles.sections}
      >
        <StoryContext value={story}>
          <StorySections />
        </StoryContext>
      </KeyboardAwareScrollView>
      <SubmitButton
        submitText="开始创作"
        taskType={story.config.task_type}
        onBeforeSubmit={check}
        onHandleNext={create}
      />
      <AiNotice />
    </>
  );
}

const SIDE = rpx(30);

const styles = StyleSheet.create({
  kinds: { marginVertical: rpx(16) },
  kindNames: { gap: rpx(44), paddingBottom: rpx(12) },
  kind: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44), fontWeight: 'normal' },
  shownKind: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44) },
  form: { flex: 1 },
  sections: { gap: rpx(36), paddingHorizontal: SIDE, paddingTop: rpx(16), paddingBottom: rpx(40) },
});
