import { type SitemapType, useSitemap } from 'expo-router';
import { useUserStore } from 'native-features/src/account/userStore';
import { getTaskListApi } from 'native-features/src/core/api/taskApi';
import type { PageRoute } from 'native-features/src/core/navigation/openPage';
import type { PagePath } from 'native-features/src/core/navigation/pageRegistry';
import { CDN } from 'native-features/src/core/requests/cdn';
import { getHost } from 'native-features/src/core/requests/hosts';
import { TASK_TYPES } from 'native-features/src/core/tools';
import { DEFAULT_CONFIG } from 'native-features/src/image-text/imageTextConfig';
import { ImageTextMaterialStorageEvent } from 'native-features/src/image-text/previewData';
import { mapTaskToPortfolioItem } from 'native-features/src/portfolio/portfolioItem';
import { getPortfolioRoute } from 'native-features/src/portfolio/portfolioRoute';
import { useVideoGenStore } from 'native-features/src/presenter-videos/useVideoGenStore';
import { urlMap } from '../environments';

const { DRAMA_SHOP, AI_SHORT_DRAMA, HOT_VIDEO_REPLICATE, AI_SHOP } = TASK_TYPES;

const VIDEO = { video_url: `${CDN}/samples/morning.mp4`, cover_url: `${CDN}/samples/morning.mp4.jpg` };
const PICKED_VIDEO = { videoUrl: VIDEO.video_url, faceImg: VIDEO.cover_url, duration: '00:08' };

export const SAMPLE_MATERIAL = {
  ...VIDEO,
  id: 1,
  title: '城市风光流动',
  prompt:
    '清晨的城市从薄雾中醒来，镜头沿着江面缓缓向前，高楼的玻璃映出第一缕金色阳光。桥上的车流像一条发光的丝带，行人撑着伞走过湿润的街道。画面随后升到高空，云影掠过屋顶，整座城市安静而充满生机。',
};
const SCENES = [
  { text: '想到人生第一个100万？', duration: 3.1, custom_video_url: VIDEO.video_url },
  { text: '首先，别一上来就想搞大项目，投大钱。', duration: 4 },
  { text: '第二，一定要选能复利、能积累的事。', duration: 2 },
  { text: '普通人起步，最稳的就是轻资产、低风险。', duration: 1.8 },
];
const SCRIPT = SCENES.map(({ text }) => text).join('');

const createExample = (title: string, clip_type: number, prompt = '') =>
  JSON.stringify({ ...VIDEO, id: 0, title, prompt, product_image: `${CDN}/samples/bag.jpg`, clip_type });
const SHOP_EXAMPLE = createExample('剧情带货示例视频列表', DRAMA_SHOP);

type Params = NonNullable<PageRoute['params']>;
export type SamplePage = {
  label: string;
  pathname: PagePath;
  /** A function resolves to null if the user has nothing that the page could show. */
  params?: Params | ((pathname: string) => Promise<Params | null>);
};

/** Parameters for the user's newest task that the page can show. */
async function findTaskParams(pathname: string) {
  const { data } = await getTaskListApi({ page: 1, page_size: 100, category_id: 0, list_source: 0 });
  const routes = await Promise.all(
    data.list.map(async (task) => getPortfolioRoute(await mapTaskToPortfolioItem(task))),
  );
  // Some routes leave out the group of their page.
  return routes.find((route) => route && pathname.endsWith(route.pathname))?.params ?? null;
}

async function getInvitationParams() {
  const config = { keyboard: true, showTitleBar: false, insetbottom: true, backgroundColor: '#FFF' };
  return { uri: (await getHost()).inviteUrl, title: 'link', config: JSON.stringify(config) };
}

async function preparePresenterVideo() {
  const { passid } = useUserStore.getState().userInfo;
  const { begin, saveStoryboard } = useVideoGenStore.getState();
  begin({ passid, isFresh: true, copywriting: SCRIPT });
  // As if the service had already split the script into scenes.
  saveStoryboard(SCRIPT, { taskId: '1', status: 'Success', mirror_details: SCENES, global_context_prompt: '' });
  return {};
}

async function prepareImageText() {
  ImageTextMaterialStorageEvent.setPreviewData({ text: SCRIPT, config: DEFAULT_CONFIG });
  return {};
}

const NAMED_PAGES: SamplePage[] = [
  { label: '打开分享页面', pathname: '/invite-share' },
  {
    label: 'ShopPreview',
    pathname: '/(shop)/shop-preview',
    params: { item: createExample('爆款复刻示例视频', HOT_VIDEO_REPLICATE) },
  },
  { label: 'phone', pathname: '/(login)/phone', params: { phoneNumber: '13000000000' } },
  { label: '数字人功能', pathname: '/(digitalHuman)/list' },
  {
    label: '剧情带货（AI电商预览）',
    pathname: '/(shop)/shop-preview',
    params: { item: SHOP_EXAMPLE, clipType: DRAMA_SHOP },
  },
  { label: 'Ai带货', pathname: '/(shop)/ai-shop', params: { item: SHOP_EXAMPLE, clipType: AI_SHOP } },
  {
    label: 'AI 短剧',
    pathname: '/(shop)/ai-short-drama',
    params: { item: createExample('ai短剧示例视频列表', AI_SHORT_DRAMA, '1111'), clipType: AI_SHORT_DRAMA },
  },
  { label: 'AI 漫画', pathname: '/(shop)/ai-comic' },
  { label: '爆款复刻', pathname: '/(shop)/viral-replicate-home' },
  { label: '定制声音', pathname: '/(voice)/list' },
  { label: '邀请', pathname: '/webview', params: getInvitationParams },
  { label: '批量上传', pathname: '/(batch)/batchUploadCreate' },
  { label: '上传对比测试', pathname: '/(mine)/upload-comparison' },
  { label: '文案提取', pathname: '/(copywriting)/extract' },
  {
    label: '视频生成配置',
    pathname: '/(videoGen)/config',
    params: { copywriting: '这是一个测试文案。用于演示视频生成功能。包含多个句子！可以分段处理。' },
  },
  { label: '分镜详情测试', pathname: '/(videoGen)/pip-segments', params: preparePresenterVideo },
];

/** For pages that are not in `NAMED_PAGES`. */
const SAMPLE_PARAMS: { [Page in PagePath]?: SamplePage['params'] } = {
  '/(batch)/batchUploadResult': findTaskParams,
  '/(copywriting)/edit': { text: SCRIPT },
  '/(novel)/ai-text-rewrite': findTaskParams,
  '/(novel)/aiRollPre': { texts: SCRIPT },
  '/(novel)/imageTextPreview': prepareImageText,
  '/(oversea)/narration-pre': PICKED_VIDEO,
  '/(shop)/ai-comic-gallery': findTaskParams,
  '/(shop)/viral-replicate-result': findTaskParams,
  '/(videoClip)/ai-dub': findTaskParams,
  '/(videoClip)/ai-narrate-rewrite': findTaskParams,
  '/(videoClip)/ai-text-rewrite': findTaskParams,
  '/(videoClip)/ai-title': findTaskParams,
  '/(videoClip)/ai-video-generate': { clipType: TASK_TYPES.IMAGE_TO_VIDEO },
  '/(videoClip)/drama-search': async () => ({ url: (await getHost()).dramaSearchUrl }),
  '/(videoClip)/narration-pre': PICKED_VIDEO,
  '/(videoClip)/singleVideoPreview': PICKED_VIDEO,
  '/(videoClip)/task-progress': findTaskParams,
  '/(videoClip)/template-detail': { templateId: 218, templateTitle: '民间故事' },
  '/(videoClip)/template-result': { title: '民间故事' },
  '/(videoClip)/uploadVideo': { clipType: TASK_TYPES.WATERMARK_REMOVAL },
  '/(videoClip)/video-duplicate': PICKED_VIDEO,
  '/(videoClip)/video-mark-add-pre': PICKED_VIDEO,
  '/(videoClip)/video-remix': PICKED_VIDEO,
  '/(videoClip)/videoResult': findTaskParams,
  '/(videoClip)/videoText': findTaskParams,
  '/link': { uri: urlMap.user, title: '用户协议' },
};

/** Pages that don't work on their own, and the tabs. */
const UNLISTED_PAGES = /^\/(\(tabs\)|\[|demo1$|image-picker$|\(batch\)\/batchUpload$|\(shop\)\/ai-comic-detail$)/;
const isListed = (path: string): path is PagePath => !UNLISTED_PAGES.test(path);

const listPages = ({ href, isInternal, isGenerated, children }: SitemapType): PagePath[] => {
  if (children.length > 0) return children.flatMap(listPages);
  return isInternal || isGenerated ? [] : [String(href)].filter(isListed);
};

/** The pages that work on their own. Those without a name are labelled with their path. */
export function useSamplePages(): SamplePage[] {
  const sitemap = useSitemap();
  const paths = sitemap ? listPages(sitemap).sort() : [];
  const unnamedPaths = paths.filter((path) => !NAMED_PAGES.some(({ pathname }) => pathname === path));
  return [
    ...NAMED_PAGES,
    ...unnamedPaths.map((pathname) => ({ label: pathname.slice(1), pathname, params: SAMPLE_PARAMS[pathname] })),
  ];
}
