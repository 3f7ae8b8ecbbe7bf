import { showToast } from 'native-features/src/core/toast';
import { read, text } from 'native-features/src/core/utils/schema';
import { requestAlbum, requestAlbumForSaving } from '../albumPermission';
import { batchDownloadFiles } from '../batchDownloadFiles';
import { pickPhotos } from '../pickPhotos';
import { saveBase64ImageToAlbum } from '../saveBase64ImageToAlbum';
import { fieldsOf } from './fieldsOf';
import type { MessageHandlers, SiblingScreen } from './messages.types';

const tipOn =
  (screen: SiblingScreen, text = '') =>
  (isVisible: boolean) =>
    screen.setPermissionTip(isVisible ? text : null);

/** What pages may do with photos and videos. They never see the phone's own files. */
export const mediaMessages: MessageHandlers = {
  async SAVE_IMAGE(data, { screen }) {
    const { imgUrl, description } = fieldsOf(data);
    const reason = read(text, description) ?? '';
    if (await requestAlbumForSaving(tipOn(screen, reason))) await saveBase64ImageToAlbum(imgUrl || data);
  },

  async PICK_IMAGE(options, { screen, answer }) {
    if (!(await requestAlbum(tipOn(screen)))) return;
    const photos = await pickPhotos(options);
    answer('NOTIFICATION_PICK_IMAGE', photos.length > 0 ? JSON.stringify(photos) : undefined);
  },

  async BATCH_DOWNLOAD(data, { screen, answer }) {
    const { urls } = fieldsOf(data);
    if (!Array.isArray(urls) || urls.length === 0) return showToast('下载链接参数有误');
    const view = screen.getView();
    if (!(await requestAlbumForSaving(tipOn(screen))))
      return answer('DOWNLOAD_PROGRESS', { status: 'noPermission' }, view);
    const items = await batchDownloadFiles(urls, (item) => answer('DOWNLOAD_PROGRESS', item, view));
    answer('DOWNLOAD_COMPLETE', { ...items });
  },
};
