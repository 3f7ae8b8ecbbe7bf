import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoadingCard } from '../components/loading/loadingCard';
import type { StaticResource, VoiceItem } from '../core/api/creationConfigApi';
import { rpx } from '../core/theme/rpx';
import { useFormState } from '../creation/useFormState';
import { RowCard, SpeedRow, VoiceRow } from '../creation-settings/ToolRows';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { CopywritingInput, useCopywriting } from './CopywritingInput';
import { type PanelProps, TextForm, useTextSubmission } from './TextForm';

const getSoundOptions = (config?: StaticResource) => ({ voices: config?.voice_list });
const listVoices = (config?: StaticResource) => config?.voice_list?.flatMap(({ list }) => list) ?? [];
const hasVoices = (config?: StaticResource) => listVoices(config).length > 0;

/** The form for a text, the voice that reads it, and its speed. */
function useDubbing(taskType: number, initialText: string) {
  const copywriting = useCopywriting(initialText, 'dubbing_char_limit');
  const { config, isLoading, reload } = useToolConfig(taskType, hasVoices);
  useLoadingCard(isLoading, '解说音频处理中...', { canGoback: true });
  const [selectedVoice, setSelectedVoice] = useFormState<VoiceItem | undefined>('voice', undefined);
  const voices = listVoices(config);
  const voice = voices.find(({ voice_id }) => voice_id === selectedVoice?.voice_id) ?? voices[0];
  const [speed, setSpeed] = useFormState('speed', 1.2);
  return {
    text: copywriting.text,
    limit: copywriting.limit,
    options: { title: copywriting.text, voice_options: { vid: voice?.voice_id, volume: 1, speed } },
    fields: (
      <>
        <CopywritingInput {...copywriting} />
        <RowCard>
          <VoiceRow
            name="解说员"
            config={config}
            getSoundOptions={getSoundOptions}
            settings={{ voice, isMusicOn: false, statement: '', title: '' }}
            change={(next) => setSelectedVoice(next.voice)}
            reload={reload}
          />
          <SpeedRow name="语速" speed={speed} onChange={setSpeed} />
        </RowCard>
      </>
    ),
  };
}

export function DubbingPanel({ tool, initialText }: PanelProps) {
  const { fields, ...dubbing } = useDubbing(tool.taskType, initialText);
  return (
    <TextForm tool={tool} {...dubbing}>
      {fields}
    </TextForm>
  );
}

type DubProps = {
  ref?: Ref<{ getText: () => string; go: () => Promise<void> }>;
  clipType: number;
  texts?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The dubbing form without a page, for host apps with their own page and submit button. */
export function Dub({ ref, clipType, texts = '', containerStyle }: DubProps) {
  const { fields, ...dubbing } = useDubbing(clipType, texts);
  const { validate, submit } = useTextSubmission({ tool: { taskType: clipType, emptyText: '请输入文案' }, ...dubbing });
  useImperativeHandle(ref, () => ({
    getText: () => dubbing.text,
    async go() {
      if (validate()) submit();
    },
  }));
  return <View style={[styles.panel, containerStyle]}>{fields}</View>;
}

const styles = StyleSheet.create({ panel: { gap: rpx(36) } });
