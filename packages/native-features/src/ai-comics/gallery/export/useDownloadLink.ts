import { useRef } from 'react';
import { copyText } from '../../../components/copyText';
import { useAbortSignal } from '../../../core/navigation/useAbortSignal';
import { showError } from '../../../core/requests/errors';
import { showToast } from '../../../core/toast';
import {
  AI_COMIC_PACKAGE_READY,
  createAiComicDownloadPackage,
  getAiComicDownloadPackageDetail,
} from '../../aiComicApi';

type Package = { image_urls: string[]; package_id?: string; hasFailed?: boolean };

/** A link under which a computer finds the pictures that were asked for last, in one file. */
export function useDownloadLink(task_id: string) {
  const visit = useAbortSignal();
  const newest = useRef<Package>(undefined);

  async function prepare(image_urls: string[]) {
    const asked: Package = { image_urls };
    newest.current = asked;
    try {
      asked.package_id = (await createAiComicDownloadPackage({ task_id, image_urls })).data.package_id;
    } catch {
      // Most users only want the album. Whoever asks for the link has it made then.
      asked.hasFailed = true;
    }
  }

  async function copy() {
    const signal = visit.current;
    const asked = newest.current;
    if (asked?.hasFailed) void prepare(asked.image_urls);
    if (!asked?.package_id) return showToast('链接生成中，请稍后再试');
    try {
      const { data } = await getAiComicDownloadPackageDetail({ package_id: asked.package_id });
      if (signal?.aborted || asked !== newest.current) return;
      if (data.status === AI_COMIC_PACKAGE_READY && data.download_url) await copyText(data.download_url);
      else showToast('链接生成中，请稍后再试');
    } catch (error) {
      if (!signal?.aborted) showError(error, '获取下载链接失败，请稍后再试');
    }
  }
  return { prepare, copy };
}
