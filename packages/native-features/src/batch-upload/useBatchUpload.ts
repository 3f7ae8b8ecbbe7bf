import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { goBackOrHome } from '../components/Header';
import { showToast } from '../core/toast';
import { useVideoTaskStore } from '../creation/useVideoTaskStore';
import { useOSSUpload } from '../transfer/useOSSUpload';
import { type BatchEnd, type BatchStep, createBatchJob } from './batchJob';
import { createFileBatch } from './fileBatch';
import { useGuardedBack } from './useGuardedBack';
import { useUploadProgress } from './useUploadProgress';

const TIME_TO_READ_MS = 1000;

type BatchStage =
  | { status: 'busy'; step: BatchStep }
  /** Can be tried again. */
  | { status: 'failed'; title: string; reason?: string }
  | { status: 'blocked'; reason: string }
  /** The page closes. */
  | { status: 'over' };

/** Brings the files that a tool page left behind to the service, and has their task made. */
export function useBatchUpload() {
  const { handleUploadWithResult, cancelUpload, initGlobalProgressListener } = useOSSUpload();
  const [{ files, run }] = useState(() => {
    const handOff = useVideoTaskStore.getState().getVideoTask();
    const batch = createFileBatch(handOff.videoUrls, handleUploadWithResult);
    return { files: batch, run: createBatchJob(handOff, batch) };
  });
  const [stage, setStage] = useState<BatchStage>({ status: 'busy', step: 'uploading' });
  const [attempt, setAttempt] = useState(1);
  const [isAsking, setAsking] = useState(false);
  const visit = useRef<AbortController>(null);

  const finish = useEffectEvent((end: BatchEnd) => {
    switch (end.status) {
      case 'created':
        return end.open();
      case 'uploadFailed':
        return setStage({ status: 'failed', title: '上传失败', reason: end.reason });
      case 'failed':
        showToast(end.message);
        return setStage({ status: 'failed', title: '创建任务失败' });
      case 'blocked':
        showToast(end.reason);
        return setStage(end);
      case 'refused':
        if (end.message) showToast(end.message);
        return setStage({ status: 'over' });
    }
  });

  useEffect(() => initGlobalProgressListener(files.notePercent), [initGlobalProgressListener, files]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt is a run
  useEffect(() => {
    const controller = new AbortController();
    visit.current = controller;
    void run((step) => setStage({ status: 'busy', step }), controller.signal).then((end) => {
      if (!controller.signal.aborted) finish(end);
    });
    return () => {
      controller.abort();
      cancelUpload();
    };
  }, [attempt]);

  const isOver = stage.status === 'over';
  useEffect(() => {
    if (!isOver) return;
    const timer = setTimeout(goBackOrHome, TIME_TO_READ_MS);
    return () => clearTimeout(timer);
  }, [isOver]);

  const isBusy = stage.status === 'busy';
  const ask = () => setAsking(true);
  useGuardedBack(isBusy, ask);

  return {
    stage,
    progress: useUploadProgress(files, isBusy && stage.step === 'uploading'),
    goBack: isBusy ? ask : goBackOrHome,
    isAsking: isBusy && isAsking,
    stay: () => setAsking(false),
    leave() {
      // The page takes a moment to go, in which a task could still be made.
      visit.current?.abort();
      cancelUpload();
      setAsking(false);
      goBackOrHome();
    },
    retry() {
      setAsking(false);
      setAttempt(attempt + 1);
    },
  };
}
