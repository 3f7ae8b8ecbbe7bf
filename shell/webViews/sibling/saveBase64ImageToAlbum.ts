import { withLoadingCard } from 'native-features/src/components/loading/loadingCard';
import { showToast } from 'native-features/src/core/toast';
import { savePicture, toPicture } from 'native-features/src/page-bridge/pagePicture';

async function save(picture: string) {
  if (!picture) throw new Error('There is no picture');
  await savePicture(picture, 'download');
}

/** Tells the user how it went. */
export async function saveBase64ImageToAlbum(image: unknown) {
  try {
    await withLoadingCard('下载中...', () => save(toPicture(image)));
    showToast('保存成功');
  } catch {
    showToast('保存失败');
  }
}
