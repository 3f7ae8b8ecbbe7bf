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

/** A link for a computer, which downloads the images of the latest `prepare` call as one file. */
export function useDownloadLink(task_id: string) {
  const abortSignal = useAbortSignal();
  const latest = useRef<Package>(undefined);

  async function prepare(image_urls: string[]) {
    const downloadPackage: Package = { image_urls };
    latest.current = downloadPackage;
    try {
      downloadPackage.package_id = (await createAiComicDownloadPackage({ task_id, image_urls })).data.package_id;
    } catch {
      // No message, as most users only export to the album. `copy` tries again.
      downloadPackage.hasFailed = true;
    }
  }

  async function copy() {
    const signal = abortSignal.current;
    const downloadPackage = latest.current;
    if (downloadPackage?.hasFailed) void prepare(downloadPackage.image_urls);
    if (!downloadPackage?.package_id) return showToast('链接生成中，请稍后再试');
    try {
      const { data } = await getAiComicDownloadPackageDetail({ package_id: downloadPackage.package_id });
      if (signal?.aborted || downloadPackage !== latest.current) return;
      if (data.status === AI_COMIC_PACKAGE_READY && data.download_url) await copyText(data.download_url);
      else showToast('链接生成中，请稍后再试');
    } catch (error) {
      if (!signal?.aborted) showError(error, '获取下载链接失败，请稍后再试');
    }
  }
  return { prepare, copy };
}
