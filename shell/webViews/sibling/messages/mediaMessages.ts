import { showToast } from 'native-features/src/core/toast';
import { read, text } from 'native-features/src/core/utils/schema';
import { requestAlbumPermission, requestPermissionToSave } from '../albumPermission';
import { batchDownloadFiles } from '../batchDownloadFiles';
import { pickPhotos } from '../pickPhotos';
import { saveBase64ImageToAlbum } from '../saveBase64ImageToAlbum';
import { fieldsOf } from './fieldsOf';
import type { MessageHandlers, SiblingScreen } from './messages.types';

const createTipSetter =
  (screen: SiblingScreen, reason = '') =>
  (isVisible: boolean) =>
    screen.setPermissionTip(isVisible ? reason : null);

/** Messages about photos and videos. Pages get no access to the phone's files. */
export const mediaMessages: MessageHandlers = {
  async SAVE_IMAGE(data, { screen }) {
    const { imgUrl, description } = fieldsOf(data);
    const reason = read(text, description) ?? '';
    if (await requestPermissionToSave(createTipSetter(screen, reason))) await saveBase64ImageToAlbum(imgUrl || data);
  },

  async PICK_IMAGE(options, { screen, respond }) {
    if (!(await requestAlbumPermission(createTipSetter(screen)))) return;
    const photos = await pickPhotos(options);
    respond('NOTIFICATION_PICK_IMAGE', photos.length > 0 ? JSON.stringify(photos) : undefined);
  },

  async BATCH_DOWNLOAD(data, { screen, respond }) {
    const { urls } = fieldsOf(data);
    if (!Array.isArray(urls) || urls.length === 0) return showToast('下载链接参数有误');
    const view = screen.getView();
    if (!(await requestPermissionToSave(createTipSetter(screen))))
      return respond('DOWNLOAD_PROGRESS', { status: 'noPermission' }, view);
    const items = await batchDownloadFiles(urls, (item) => respond('DOWNLOAD_PROGRESS', item, view));
    respond('DOWNLOAD_COMPLETE', { ...items });
  },
};
