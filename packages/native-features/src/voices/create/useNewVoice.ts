import { useState } from 'react';
import { findTooLongProblem, NAME_LIMIT } from '../../core/texts/textLimit';
import { showToast } from '../../core/toast';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { useSpeechRecorder } from '../useSpeechRecorder';
import { VOICE_CONSTRAINTS } from '../voiceApi';
import { type Sample, useVoiceSaving } from './useVoiceSaving';

const { DEFAULT_NAME } = VOICE_CONSTRAINTS;

const getFormat = (fileName = '') => fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();

export type Source = 'record' | 'file';

/** A voice on its way: recorded here or picked among the phone's files, named and saved. */
export function useNewVoice() {
  const [source, setSource] = useState<Source>('record');
  const [name, setName] = useState('');
  const [file, setFile] = useState<PickedMediaAsset>();
  const recorder = useSpeechRecorder();
  const { save, isSaving } = useVoiceSaving();

  async function stopRecording() {
    const hasRecorded = await recorder.stopRecording();
    if (hasRecorded) setName(DEFAULT_NAME);
    return hasRecorded;
  }

  function getSound(): Omit<Sample, 'name'> | undefined {
    if (source === 'file') {
      // The size that the service takes for any picked file.
      return file && { uri: file.uri, duration: file.duration, format: getFormat(file.filename), file_size: 100 };
    }
    const { speechUri, duration, recordingFormat, fileSize } = recorder;
    return speechUri ? { uri: speechUri, duration, format: recordingFormat, file_size: fileSize } : undefined;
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
      const problem = sound ? findTooLongProblem(name.trim(), NAME_LIMIT, '声音名称') : '请先选择音频文件';
      if (problem) showToast(problem);
      else if (sound) void save({ ...sound, name: name.trim() || DEFAULT_NAME });
    },
  };
}
