import { useMutation } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { isSignedOut, showError } from '../../core/requests/errors';
import { showToast } from '../../core/toast';
import { RECORDING_TEXTS } from '../recordingTexts';
import { getRandomScriptApi } from '../voiceApi';

/** A text to read aloud. `shuffle` loads another one from the service, or takes a built-in one if that fails. */
export function useReadingText() {
  const [text, setText] = useState(RECORDING_TEXTS[0]);
  const builtInIndex = useRef(0);
  const { mutate, isPending } = useMutation({ mutationFn: getRandomScriptApi });

  function showBuiltIn() {
    builtInIndex.current = (builtInIndex.current + 1) % RECORDING_TEXTS.length;
    setText(RECORDING_TEXTS[builtInIndex.current]);
    showToast('获取随机文案失败，已切换本地文案');
  }

  return {
    text,
    isLoading: isPending,
    shuffle: () =>
      mutate(undefined, {
        onSuccess: ({ script }) => (script ? setText(script) : showBuiltIn()),
        onError: (error) => (isSignedOut(error) ? showError(error) : showBuiltIn()),
      }),
  };
}
