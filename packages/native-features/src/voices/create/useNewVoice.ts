import { useState } from 'react';
import { VOICE_CONSTRAINTS } from '../../core/api/voiceApi';
import { showToast } from '../../core/toast';
import { useVisit } from '../../core/useVisit';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { useVoiceRecorder } from '../useVoiceRecorder';
import { type Sample, useVoiceSaving } from './useVoiceSaving';

const { MIN_DURATION, DEFAULT_NAME } = VOICE_CONSTRAINTS;

const getFormat = (fileName = '') => fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();

export type Source = 'record' | 'file';

/** A voice on its way: recorded here or picked among the phone's files, named and saved. */
export function useNewVoice() {
  const [source, setSource] = useState<Source>('record');
  const [name, setName] = useState('');
  const [file, setFile] = useState<PickedMediaAsset>();
  const recorder = useVoiceRecorder();
  const { save, isSaving } = useVoiceSaving();
  const visit = useVisit();

  async function stopRecording() {
    const { duration } = recorder;
    const signal = visit.current;
    await recorder.stopRecording();
    if (signal?.aborted) return;
    if (duration >= MIN_DURATION) return setName(DEFAULT_NAME);
    showToast('录制时长需大于5s请重试');
    recorder.resetRecording();
  }

  function getSound(): Omit<Sample, 'name'> | undefined {
    if (source === 'file') {
      // The size that the service takes for any picked file.
      return file && { uri: file.uri, duration: file.duration, format: getFormat(file.filename), file_size: 100 };
    }
    const { recordingUri, duration, recordingFormat, fileSize } = recorder;
    if (!recordingUri || duration < MIN_DURATION) return undefined;
    return { uri: recordingUri, duration, format: recordingFormat, file_size: fileSize };
  }
  const sound = getSound();

  return {
    source,
    chooseSource: (next: Source) => isSaving || setSource(next),
    name,
    setName,
    file,
    setFile,
    recorder: { ...recorder, stopRecording },
    canSave: sound !== undefined && !isSaving,
    isSaving,
    save() {
      if (sound) void save({ ...sound, name: name.trim() || DEFAULT_NAME });
      else showToast('请先选择音频文件');
    },
  };
}
