import { useRef } from 'react';
import { CaseSheet } from '../../components/hotCases/CaseSheet';
import type { ExampleSheetHandle } from '../../components/hotCases/ExampleSheet';
import { HotCases } from '../../components/hotCases/HotCases';
import { showToast } from '../../core/toast';
import type { StoryCase, StoryConfig } from '../storyApi';
import { useStory } from '../storyStore';
import { getStoryTextRule, textLimitError } from '../storyTextLimits';

/** Four of them fill the width of the page. */
const CARD_SIZE = { width: 160, height: 230 };

const toExample = ({ case_id, title, story_description, ...example }: StoryCase) => ({
  ...example,
  id: case_id,
  label: title,
  prompt: story_description,
});

const listExamples = ({ hot_case }: StoryConfig) =>
  hot_case.map(toExample).sort((one, other) => one.sort_order - other.sort_order);

/** Finished stories of this kind, whose text can be taken over. */
export function StoryCases() {
  const { config, update } = useStory();
  const sheet = useRef<ExampleSheetHandle<ReturnType<typeof toExample>>>(null);
  if (config.hot_case.length === 0) return null;

  function takeText(text: string) {
    if (!text.trim()) return;
    const { limit, label } = getStoryTextRule(config);
    const problem = textLimitError(text, limit, label);
    if (problem) showToast(problem);
    else update({ text, mentions: [] });
  }
  return (
    <>
      <HotCases
        categories={[{ name: '', cases: listExamples(config) }]}
        cardSize={CARD_SIZE}
        onCasePress={(example) => sheet.current?.show(example)}
      />
      <CaseSheet ref={sheet} promptTitle="故事描述" actionText="试一试" onTry={({ prompt }) => takeText(prompt)} />
    </>
  );
}
