import { useMutation } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { isSignedOut, showError } from '../../core/requests/errors';
import { showToast } from '../../core/toast';
import { RECORDING_TEXTS } from '../recordingTexts';
import { getRandomScriptApi } from '../voiceApi';

/** What the user may read aloud: the service's passages, and the app's own when it has none. */
export function useReadingText() {
  const [text, setText] = useState(RECORDING_TEXTS[0]);
  const ownIndex = useRef(0);
  const { mutate, isPending } = useMutation({ mutationFn: getRandomScriptApi });

  function takeOwn() {
    ownIndex.current = (ownIndex.current + 1) % RECORDING_TEXTS.length;
    setText(RECORDING_TEXTS[ownIndex.current]);
    showToast('获取随机文案失败，已切换本地文案');
  }

  return {
    text,
    isChanging: isPending,
    change: () =>
      mutate(undefined, {
        onSuccess: ({ script }) => (script ? setText(script) : takeOwn()),
        onError: (error) => (isSignedOut(error) ? showError(error) : takeOwn()),
      }),
  };
}
