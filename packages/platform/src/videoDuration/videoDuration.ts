import { createVideoPlayer } from 'expo-video';
import { toDisplayUri } from '../files/displayUri';
import type { VideoDuration } from './videoDuration.types';

const TIMEOUT_MS = 30_000;

const createCancelError = () => new Error('读取视频信息已取消');

export const videoDuration: VideoDuration = {
  async read(video, { headers, signal }) {
    if (signal.aborted) throw createCancelError();
    const player = createVideoPlayer({ uri: toDisplayUri(video), headers });
    let timer: ReturnType<typeof setTimeout> | undefined;
    try {
      return await new Promise<number>((resolve, reject) => {
        // Some videos report their duration only in a later event.
        const resolveIfValid = (seconds: number) => {
          if (Number.isFinite(seconds) && seconds > 0) resolve(seconds);
        };
        player.addListener('sourceLoad', ({ duration }) => resolveIfValid(duration));
        player.addListener('statusChange', ({ status, error }) => {
          if (status === 'readyToPlay') resolveIfValid(player.duration);
          if (status === 'error') reject(new Error(error?.message || '视频加载失败'));
        });
        signal.addEventListener('abort', () => reject(createCancelError()));
        timer = setTimeout(() => reject(new Error('读取视频信息超时')), TIMEOUT_MS);
        if (player.status === 'readyToPlay') resolveIfValid(player.duration);
      });
    } finally {
      clearTimeout(timer);
      player.release();
    }
  },
};
