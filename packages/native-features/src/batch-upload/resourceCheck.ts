import { checkResourceApi, getCheckResourceResultApi, ResourceType } from '../core/api/contentCheckApi';

const IMAGE = /\.(jpe?g|png|webp|gif|bmp|hei[cf])$/i;
const AUDIO = /\.(mp3|wav|aac|m4a|flac|ogg|amr|wma)$/i;

const isImage = (url: string) => IMAGE.test(url);
/** Also true without a file extension, as some phones name videos without one. */
export const isVideo = (url: string) => !isImage(url) && !AUDIO.test(url);

/** Throws if the service returns no result. */
async function checkFiles(kind: keyof typeof ResourceType, resource_urls: string[]) {
  if (resource_urls.length === 0) return null;
  const { data } = await checkResourceApi({ resource_type: ResourceType[kind], resource_urls });
  const result = data.async ? (await getCheckResourceResultApi({ task_ids: data.task_ids, resource_urls })).data : data;
  if (!result.suggestion) throw new Error('The resource check has no result');
  return result.suggestion === 'block' ? result.msg || '素材未通过审核，请更换后重试' : null;
}

/** Why the service does not accept the images and videos, as a text for the user. Null if it accepts them. */
export async function getRejectionReason(urls: string[]) {
  const reasons = await Promise.all([
    checkFiles('image', urls.filter(isImage)),
    checkFiles('video', urls.filter(isVideo)),
  ]);
  return reasons.find(Boolean) ?? null;
}
