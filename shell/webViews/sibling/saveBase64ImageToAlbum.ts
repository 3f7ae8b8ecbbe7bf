import { GlobalLoading } from 'native-features/src/components/loading/GlobalLoading';
import { showToast } from 'native-features/src/components/toast';
import { savePicture, toPicture } from 'native-features/src/page-bridge/pagePicture';

async function save(picture: string) {
  if (!picture) throw new Error('There is no picture');
  await savePicture(picture, 'download');
}

/** Tells the user how it went. */
export async function saveBase64ImageToAlbum(image: unknown) {
  const loading = GlobalLoading.acquire({ title: '下载中...' });
  const text = await save(toPicture(image)).then(
    () => '保存成功',
    () => '保存失败',
  );
  GlobalLoading.hide(loading);
  showToast(text);
}
