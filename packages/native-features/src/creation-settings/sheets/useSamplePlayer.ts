import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { playAudio, stopAudio } from '../../components/audio/playAudio';
import { useIsPageFocused } from '../../core/navigation/navigationStack';
import { showToast } from '../../core/toast';

/** Plays one sample at a time. Stops when the page closes or another page covers it. */
export function useSamplePlayer() {
  const [playingId, setPlayingId] = useState<string | number | null>(null);
  /** Identifies the sample that is playing or loading. */
  const currentPlayback = useRef<object | null>(null);

  function stop() {
    setPlayingId(null);
    // `stopAudio` would also stop the sound of another component.
    if (!currentPlayback.current) return;
    currentPlayback.current = null;
    void stopAudio();
  }

  async function play(id: string | number, uri = '') {
    const playback = {};
    const isCurrent = () => currentPlayback.current === playback;
    function end() {
      if (!isCurrent()) return;
      currentPlayback.current = null;
      setPlayingId(null);
    }
    function fail() {
      end();
      showToast(uri ? '播放失败，请稍后重试' : '暂无试听音频');
    }
    setPlayingId(null);
    currentPlayback.current = playback;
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
