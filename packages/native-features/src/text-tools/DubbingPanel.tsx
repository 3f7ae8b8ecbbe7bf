import { useLoadingCard } from '../components/loading/loadingCard';
import type { StaticResource, VoiceItem } from '../core/api/creationConfigApi';
import { useFormState } from '../creation/useFormPart';
import { RowCard, SpeedRow, VoiceRow } from '../creation-settings/ToolRows';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { CopyField, useCopy } from './CopyField';
import { type PanelProps, TextForm } from './TextForm';

const getOffer = (config?: StaticResource) => ({ voices: config?.voice_list });
const listVoices = (config?: StaticResource) => config?.voice_list?.flatMap(({ list }) => list) ?? [];
const hasVoices = (config?: StaticResource) => listVoices(config).length > 0;

/** A text that is read by a voice of the user's choice. */
export function DubbingPanel({ tool, start }: PanelProps) {
  const copy = useCopy(start, 'dubbing_char_limit');
  const { config, isLoading, reload } = useToolConfig(tool.taskType, hasVoices);
  useLoadingCard(isLoading, '解说音频处理中...', { canGoback: true });
  const [chosen, choose] = useFormState<VoiceItem | undefined>('voice', undefined);
  const voices = listVoices(config);
  const voice = voices.find(({ voice_id }) => voice_id === chosen?.voice_id) ?? voices[0];
  const [speed, setSpeed] = useFormState('speed', 1.2);
  return (
    <TextForm
      tool={tool}
      text={copy.text}
      options={{
        title: copy.text,
        voice_options: { vid: voice?.voice_id, volume: 1, speed },
      }}
    >
      <CopyField {...copy} />
      <RowCard>
        <VoiceRow
          name="解说员"
          config={config}
          getOffer={getOffer}
          settings={{ voice, isMusicOn: false, statement: '', title: '' }}
          change={(next) => choose(next.voice)}
          reload={reload}
        />
        <SpeedRow name="语速" speed={speed} onChange={setSpeed} />
      </RowCard>
    </TextForm>
  );
}
