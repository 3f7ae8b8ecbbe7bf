import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { toMs } from '../../core/texts/time';
import { useAutoHide } from './useAutoHide';
import { VideoProgressBar } from './VideoProgressBar';

/** Returns times in milliseconds. During a drag, only the slider sets the current time. */
function useVideoTime(player: VideoPlayer, isDragging: boolean) {
  const [currentTime, setCurrentTime] = useState(0);
  const [duration, setDuration] = useState(0);
  const updateTime = useEffectEvent((seconds: number) => {
    if (!isDragging) setCurrentTime(toMs(seconds));
  });

  useEffect(() => {
    const readDuration = () => setDuration(toMs(player.duration));
    const subscriptions = [
      player.addListener('timeUpdate', (update) => updateTime(update.currentTime)),
      player.addListener('statusChange', ({ status }) => {
        if (status === 'readyToPlay') readDuration();
      }),
    ];
    readDuration();
    player.timeUpdateEventInterval = 1;
    return () => {
      player.timeUpdateEventInterval = 0;
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player]);

  return { currentTime, setCurrentTime, duration };
}

/** A tap on the video shows or hides the control bar, and continues a paused video. */
export function VideoControls({ player }: { player: VideoPlayer }) {
  const [isVisible, setVisible] = useState(false);
  const [isDragging, setDragging] = useState(false);
  const { currentTime, setCurrentTime, duration } = useVideoTime(player, isDragging);
  useAutoHide(isVisible && !isDragging, () => setVisible(false));

  const handlePress = () => {
    // The system pauses the video when another app plays a sound, for example during a call.
    player.play();
    setVisible(!isVisible);
  };
  const finishDrag = (ms: number) => {
    player.currentTime = ms / 1000;
    setCurrentTime(ms);
    setDragging(false);
  };

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={isVisible ? '隐藏播放控制' : '显示播放控制'}
        onPress={handlePress}
        style={StyleSheet.absoluteFill}
      />
      {isVisible ? (
        <VideoProgressBar
          currentTime={currentTime}
          duration={duration}
          onSlidingStart={() => setDragging(true)}
          onSeek={setCurrentTime}
          onSlidingComplete={finishDrag}
        />
      ) : null}
    </>
  );
}
