import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoadingCard } from '../components/loading/loadingCard';
import type { StaticResource, VoiceItem } from '../core/api/creationConfigApi';
import { rpx } from '../core/theme/rpx';
import { useFormState } from '../creation/useFormState';
import { RowCard, SpeedRow, VoiceRow } from '../creation-settings/ToolRows';
import { useToolConfig } from '../creation-settings/useToolConfig';
import { CopyField, useCopy } from './CopyField';
import { type PanelProps, TextForm, useTextSubmission } from './TextForm';

const getOffer = (config?: StaticResource) => ({ voices: config?.voice_list });
const listVoices = (config?: StaticResource) => config?.voice_list?.flatMap(({ list }) => list) ?? [];
const hasVoices = (config?: StaticResource) => listVoices(config).length > 0;

/** What a voice shall read, whose voice it is, and how fast it speaks. */
function useDubbing(taskType: number, start: string) {
  const copy = useCopy(start, 'dubbing_char_limit');
  const { config, isLoading, reload } = useToolConfig(taskType, hasVoices);
  useLoadingCard(isLoading, '解说音频处理中...', { canGoback: true });
  const [chosen, choose] = useFormState<VoiceItem | undefined>('voice', undefined);
  const voices = listVoices(config);
  const voice = voices.find(({ voice_id }) => voice_id === chosen?.voice_id) ?? voices[0];
  const [speed, setSpeed] = useFormState('speed', 1.2);
  return {
    text: copy.text,
    limit: copy.limit,
    options: { title: copy.text, voice_options: { vid: voice?.voice_id, volume: 1, speed } },
    fields: (
      <>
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
      </>
    ),
  };
}

export function DubbingPanel({ tool, start }: PanelProps) {
  const { fields, ...dubbing } = useDubbing(tool.taskType, start);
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

/** The same without a page: for a host that has a frame and a button of its own. */
export function Dub({ ref, clipType, texts = '', containerStyle }: DubProps) {
  const { fields, ...dubbing } = useDubbing(clipType, texts);
  const { canSend, create } = useTextSubmission({ tool: { taskType: clipType, emptyText: '请输入文案' }, ...dubbing });
  useImperativeHandle(ref, () => ({
    getText: () => dubbing.text,
    async go() {
      if (canSend()) create();
    },
  }));
  return <View style={[styles.panel, containerStyle]}>{fields}</View>;
}

const styles = StyleSheet.create({ panel: { gap: rpx(36) } });
