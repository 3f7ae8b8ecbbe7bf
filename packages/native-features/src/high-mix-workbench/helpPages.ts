import type { EditingTechniqueItem } from '../core/api/creationConfigApi';
import { openPage, type PageRoute } from '../core/navigation/openPage';
import { showToast } from '../core/toast';
import { WorkCollectionType } from '../media/mediaKinds';

const IMAGE_URL = /^[^?#]*\.(png|jpe?g|webp|gif|bmp|avif)(?=[?#]|$)/i;

/** Shows a help image or video on the page for finished tasks. */
export function getHelpPage(title: string, link: string) {
  const media = IMAGE_URL.test(link)
    ? { work_collection_type: WorkCollectionType.Image, image_list: JSON.stringify([link]) }
    : { video_link: link };
  return { pathname: '/(videoClip)/videoResult', params: { ...media, title, from: 'course' } } satisfies PageRoute;
}

export function openStyleVideo({ name, example_video_url }: EditingTechniqueItem) {
  const link = example_video_url?.trim();
  if (link)
    openPage({ pathname: '/(videoClip)/videoResult', params: { video_link: link, title: name, from: 'course' } });
  else showToast('案例视频暂未配置');
}

export function openNarrationHelp(helpUrl = '') {
  const link = helpUrl.trim();
  if (link) openPage(getHelpPage('什么是智能旁白', link));
  else showToast('智能旁白介绍暂未配置');
}
