import { checkResourceApi, getCheckResourceResultApi, ResourceType } from '../core/api/contentCheckApi';

const IMAGE = /\.(jpe?g|png|webp|gif|bmp|hei[cf])$/i;
const SOUND = /\.(mp3|wav|aac|m4a|flac|ogg|amr|wma)$/i;

const isImage = (url: string) => IMAGE.test(url);
/** Some phones name videos without an ending. */
export const isVideo = (url: string) => !isImage(url) && !SOUND.test(url);

/** Rejects when the service does not say whether the files may be used. */
async function findRefusalOf(kind: keyof typeof ResourceType, resource_urls: string[]) {
  if (resource_urls.length === 0) return null;
  const { data } = await checkResourceApi({ resource_type: ResourceType[kind], resource_urls });
  const verdict = data.async
    ? (await getCheckResourceResultApi({ task_ids: data.task_ids, resource_urls })).data
    : data;
  if (!verdict.suggestion) throw new Error('The check of the files has no result');
  return verdict.suggestion === 'block' ? verdict.msg || '素材未通过审核，请更换后重试' : null;
}

/** Why uploaded pictures and videos may not be used, in words for the user; null when they may. */
export async function getRejectionReason(urls: string[]) {
  const refusals = await Promise.all([
    findRefusalOf('image', urls.filter(isImage)),
    findRefusalOf('video', urls.filter(isVideo)),
  ]);
  return refusals.find(Boolean) ?? null;
}
