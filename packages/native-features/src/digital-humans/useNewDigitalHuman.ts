import { goBackOrHome } from '../components/Header';
import { findSurplus, NAME_LIMIT } from '../core/texts/textLimit';
import { showToast } from '../core/toast';
import { mapTexts } from '../core/values/records';
import { toStop } from '../creation/creationEnd';
import { useCreation } from '../creation/useCreation';
import { takeForm, useFormState } from '../creation/useFormPart';
import type { PickedImage } from '../media/mediaKinds';
import { useKeptUpload } from '../transfer/useKeptUpload';
import { submitDigitalHumanTaskApi } from './digitalHumanApi';

/** 定制数字人: a photo and a name on their way to becoming a digital human. */
export function useNewDigitalHuman() {
  const [photos, setPhotos] = useFormState<PickedImage[]>('photos', []);
  const [name, setName] = useFormState('name', '');
  const [photo] = photos;
  const upload = useKeptUpload('digitalHuman');
  const store = (uri: string) =>
    upload(uri).catch((error) => {
      throw toStop(error, '提交失败，请重试');
    });

  const { start, isBusy } = useCreation({ busyText: '提交中...', canCancel: true });

  return {
    photos,
    name,
    setName,
    changePhotos(next: PickedImage[]) {
      setPhotos(next);
      if (next.length === 0) setName('');
    },
    isBusy,
    submit() {
      const problem = findSurplus(name, NAME_LIMIT, '数字人名称');
      if (problem) return showToast(problem);
      const form = takeForm();
      let url = '';
      start({
        async prepare() {
          url = photo ? await store(photo.uri) : '';
          return (sign) => submitDigitalHumanTaskApi(sign({ resource_urls: [url], title: name }));
        },
        follow() {
          showToast('已提交，正在生成');
          goBackOrHome();
        },
        getForm: () => form && mapTexts(form, (text) => (text === photo?.uri ? url : text)),
      });
    },
  };
}
