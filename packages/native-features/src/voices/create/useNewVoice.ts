import { useState } from 'react';
import { getLengthErrorForToast, NAME_LIMIT } from '../../core/texts/textLimit';
import { showToast } from '../../core/toast';
import type { PickedMediaAsset } from '../../media/mediaKinds';
import { useSpeechRecorder } from '../useSpeechRecorder';
import { VOICE_CONSTRAINTS } from '../voiceApi';
import { type UnsavedVoice, useSaveVoice } from './useSaveVoice';

const { DEFAULT_NAME } = VOICE_CONSTRAINTS;

const getFormat = (fileName = '') => fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();

export type Source = 'record' | 'file';

/** The form of a new voice, from a recording or a file of the phone. */
export function useNewVoice() {
  const [source, setSource] = useState<Source>('record');
  const [name, setName] = useState('');
  const [file, setFile] = useState<PickedMediaAsset>();
  const recorder = useSpeechRecorder();
  const { save, isSaving } = useSaveVoice();

  async function stopRecording() {
    const hasRecorded = await recorder.stopRecording();
    if (hasRecorded) setName(DEFAULT_NAME);
    return hasRecorded;
  }

  function getAudio(): Omit<UnsavedVoice, 'name'> | undefined {
    if (source === 'file') {
      // The service expects this number for picked files instead of their size.
      return file && { uri: file.uri, duration: file.duration, format: getFormat(file.filename), file_size: 100 };
    }
    const { speechUri, duration, recordingFormat, fileSize } = recorder;
    return speechUri ? { uri: speechUri, duration, format: recordingFormat, file_size: fileSize } : undefined;
  }
  const audio = getAudio();

  return {
    source,
    selectSource: (next: Source) => isSaving || setSource(next),
    name,
    setName,
    file,
    setFile,
    recorder: { ...recorder, stopRecording },
    canSave: audio !== undefined && !isSaving,
    isSaving,
    save() {
      const problem = audio ? getLengthErrorForToast(name.trim(), NAME_LIMIT, '声音名称') : '请先选择音频文件';
      if (problem) showToast(problem);
      else if (audio) void save({ ...audio, name: name.trim() || DEFAULT_NAME });
    },
  };
}
