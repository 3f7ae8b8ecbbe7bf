import { withLoadingCard } from 'native-features/src/components/loading/loadingCard';
import { showToast } from 'native-features/src/core/toast';
import { saveBase64Image, toBase64Image } from 'native-features/src/page-bridge/base64Image';

async function save(image: string) {
  if (!image) throw new Error('The image is empty');
  await saveBase64Image(image, 'download');
}

/** Shows a toast when the image is saved, or when it can't be. */
export async function saveBase64ImageToAlbum(image: unknown) {
  try {
    await withLoadingCard('下载中...', () => save(toBase64Image(image)));
    showToast('保存成功');
  } catch {
    showToast('保存失败');
  }
}
