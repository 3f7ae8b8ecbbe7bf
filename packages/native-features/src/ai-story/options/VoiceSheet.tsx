import type { Ref } from 'react';
import { getConfig } from '../../core/config';
import { DubbingModal, type SampleSheetHandle } from '../../creation-settings/sheets/DubbingModal';
import type { StoryVoice } from '../storyApi';
import { useStory, useStoryState } from '../storyStore';

const GROUPS = { 女声: 'female', 男声: 'male' };

const toVoiceGroups = (voices: readonly StoryVoice[] = []) =>
  Object.entries(GROUPS).map(([label_name, gender]) => ({
    label_name,
    list: voices
      .filter((voice) => voice.gender === gender)
      .map(({ voice_id, display_name, audition_url }) => ({
        voice_id,
        voice_name: display_name,
        audio_link: audition_url,
      })),
  }));

/** Lets the user select the narrator's voice. */
export function VoiceSheet({ ref }: { ref: Ref<SampleSheetHandle> }) {
  const { config, update } = useStory();
  const voiceId = useStoryState((draft) => draft.voiceId);
  const groups = toVoiceGroups(config.children_education_config?.voice);
  return (
    <DubbingModal
      ref={ref}
      list={groups}
      value={groups.flatMap(({ list }) => list).find(({ voice_id }) => voice_id === voiceId)}
      selection={getConfig().aiStory?.voiceSelection}
      setValue={({ voice_id }) => update({ voiceId: voice_id })}
    />
  );
}
