import { StoryEditor } from './editor/StoryEditor';
import { StoryCases } from './options/StoryCases';
import { StoryMusic } from './options/StoryMusic';
import { StoryVideoParams } from './options/StoryVideoParams';
import { StoryStyles } from './StoryStyles';
import { useStory } from './storyStore';

/** The form of the selected story. */
export function StorySections() {
  const { config } = useStory();
  return (
    <>
      {config.life_copy_config ? <StoryStyles /> : <StoryCases />}
      <StoryEditor />
      <StoryVideoParams />
      <StoryMusic />
    </>
  );
}
