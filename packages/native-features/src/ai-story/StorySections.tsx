import { StoryEditor } from './editor/StoryEditor';
import { StoryCases } from './options/StoryCases';
import { StoryMusic } from './options/StoryMusic';
import { StoryVideoParams } from './options/StoryVideoParams';
import { StoryStyles } from './StoryStyles';
import { useStory } from './storyStore';

/** What is to be told and chosen for the kind of story that shows. */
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
