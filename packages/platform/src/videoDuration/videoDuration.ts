import { createVideoPlayer } from 'expo-video';
import { toDisplayUri } from '../files/displayUri';
import type { VideoDuration } from './videoDuration.types';

const TIMEOUT_MS = 30_000;

const cancelled = () => new Error('读取视频信息已取消');

export const videoDuration: VideoDuration = {
  async read(video, { headers, signal }) {
    if (signal.aborted) throw cancelled();
    const player = createVideoPlayer({ uri: toDisplayUri(video), headers });
    let timer: ReturnType<typeof setTimeout> | undefined;
    try {
      return await new Promise<number>((resolve, reject) => {
        // Some videos tell their length only with a later event.
        const take = (seconds: number) => {
          if (Number.isFinite(seconds) && seconds > 0) resolve(seconds);
        };
        player.addListener('sourceLoad', ({ duration }) => take(duration));
        player.addListener('statusChange', ({ status, error }) => {
          if (status === 'readyToPlay') take(player.duration);
          if (status === 'error') reject(new Error(error?.message || '视频加载失败'));
        });
        signal.addEventListener('abort', () => reject(cancelled()));
        timer = setTimeout(() => reject(new Error('读取视频信息超时')), TIMEOUT_MS);
        if (player.status === 'readyToPlay') take(player.duration);
      });
    } finally {
      clearTimeout(timer);
      player.release();
    }
  },
};
