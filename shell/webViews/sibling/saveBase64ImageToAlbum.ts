import { withLoadingCard } from 'native-features/src/components/loading/loadingCard';
import { showToast } from 'native-features/src/core/toast';
import { savePicture, toPicture } from 'native-features/src/page-bridge/pagePicture';

async function save(image: string) {
  if (!image) throw new Error('The image is empty');
  await savePicture(image, 'download');
}

/** Shows a toast when the image is saved, or when it can't be. */
export async function saveBase64ImageToAlbum(image: unknown) {
  try {
    await withLoadingCard('下载中...', () => save(toPicture(image)));
    showToast('保存成功');
  } catch {
    showToast('保存失败');
  }
}
