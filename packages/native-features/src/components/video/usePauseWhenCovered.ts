import { useFocusEffect } from 'expo-router';
import type { VideoPlayer } from 'expo-video';
import { useCallback, useRef } from 'react';

export function usePauseWhenCovered(player: VideoPlayer) {
  const wasPlaying = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasPlaying.current) player.play();
      return () => {
        wasPlaying.current = player.playing;
        player.pause();
      };
    }, [player]),
  );
}
