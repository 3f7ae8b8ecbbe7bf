import { goBackOrHome } from '../../components/Header';
import { getRefusal, isSignedOut } from '../../core/requests/failures';
import { showToast } from '../../core/toast';
import { CreationStop, toStop } from '../../creation/creationEnd';
import { useCreation } from '../../creation/useCreation';
import { useKeptUpload } from '../../transfer/useKeptUpload';
import { addAudioRecordingApi, getAudioRecordingListApi } from '../voiceApi';

type NewVoice = Parameters<typeof addAudioRecordingApi>[0];
/** The service's record of a new voice, with the local address of its sound. */
export type Sample = Omit<NewVoice, 'url'> & { uri: string };

const hasVoice = async ({ url }: NewVoice) =>
  (await getAudioRecordingListApi({ page: 1, page_size: 10 })).data.list.some((voice) => voice.url === url);

async function addVoice(voice: NewVoice) {
  try {
    await addAudioRecordingApi(voice);
  } catch (error) {
    if (isSignedOut(error) || getRefusal(error)) throw error;
    // Without an answer the list tells whether it is there.
    if (!(await hasVoice(voice).catch(() => false))) throw new CreationStop('网络错误，请稍后再试');
  }
  return { data: { task_id: voice.url } };
}

/** Makes a sound one of the user's voices, and leaves the page once it is. After a failure the next try goes on. */
export function useVoiceSaving() {
  const upload = useKeptUpload('voice');
  const { start, isBusy } = useCreation({ busyText: '正在保存声音', canCancel: true });

  return {
    save: ({ uri, ...voice }: Sample) =>
      start({
        made: '声音已保存',
        notMade: '声音没有保存',
        async prepare() {
          const url = await upload(uri).catch((error) => {
            throw toStop(error, '音频上传失败，请重试');
          });
          return () => addVoice({ ...voice, url });
        },
        follow() {
          showToast('保存成功');
          goBackOrHome();
        },
      }),
    isSaving: isBusy,
  };
}
