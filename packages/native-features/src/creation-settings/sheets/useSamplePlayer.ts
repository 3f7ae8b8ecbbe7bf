import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { playAudio, stopAudio } from '../../components/audio/playAudio';
import { useIsPageFocused } from '../../core/navigation/navigationStack';
import { showToast } from '../../core/toast';

/** Plays the samples of a sheet. It ends with the sheet's page, and when another page covers that one. */
export function useSamplePlayer() {
  const [playingId, setPlayingId] = useState<string | number | null>(null);
  /** Of the sample that plays or loads. */
  const ownStart = useRef<object | null>(null);

  function stop() {
    setPlayingId(null);
    // A sound that someone else started goes on.
    if (!ownStart.current) return;
    ownStart.current = null;
    void stopAudio();
  }

  async function play(id: string | number, uri = '') {
    const start = {};
    const isCurrent = () => ownStart.current === start;
    function end() {
      if (!isCurrent()) return;
      ownStart.current = null;
      setPlayingId(null);
    }
    function fail() {
      end();
      showToast(uri ? '播放失败，请稍后重试' : '暂无试听音频');
    }
    setPlayingId(null);
    ownStart.current = start;
    const sound = await playAudio({ uri, onEnd: end, onError: fail });
    if (!sound) end();
    else if (isCurrent()) setPlayingId(id);
  }

  const isFocused = useIsPageFocused();
  const stopLatest = useEffectEvent(stop);
  useEffect(() => {
    if (isFocused) return () => stopLatest();
  }, [isFocused]);

  return { playingId, play, stop };
}
