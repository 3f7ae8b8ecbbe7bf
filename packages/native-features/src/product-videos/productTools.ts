import type { Flow } from '../batch-upload/flowTask';
import type { FoldMemory } from '../components/hotCases/HotCases';
import { AppStorageEvent } from '../core/storage/keyValueStores';
import { TASK_TYPES } from '../core/tools';
import type { PlainRecord } from '../core/utils/records';
import type { ChoiceStart } from '../video-models/videoChoice';

/** How AI helps with the description of a video. */
export type DescriptionHelp = {
  /** On the button that opens the help, and what it says while there are no photos. */
  buttonText: string;
  noPhotosText: string;
  title: string;
  startText: string;
  picturesTitle: string;
  stylesTitle: string;
  path: string;
  /** What the service is told beside photos, style and duration. */
  getData?: (description: string) => PlainRecord;
  /** A description of the user's own can be improved, too. */
  improves?: true;
};

/** A tool that makes videos for a product: all that it has of its own. */
export type ProductTool = {
  title: string;
  taskType: number;
  flow: Flow;
  /** The record of its request that holds what the user has chosen, and the field there for the first photo. */
  optionField: string;
  mainImageField: string;
  examplesPath: string;
  fold: FoldMemory;
  photoHint: string;
  /** It asks where the video is for, and in which language. */
  hasRegion?: true;
  /** It asks for a style, which the video is made in. */
  hasStyle?: true;
  start?: ChoiceStart;
  /** Without it the tool goes by a reference video instead of a description. */
  description?: DescriptionHelp;
};

export const DRAMA_SHOP: ProductTool = {
  title: '剧情带货',
  taskType: TASK_TYPES.DRAMA_SHOP,
  flow: 'dramaShop',
  optionField: 'drama_coupon_options',
  mainImageField: 'image_url',
  examplesPath: '/api/task/shop/story/home',
  fold: {
    read: AppStorageEvent.getDramaShopHotCasesCollapsed,
    write: AppStorageEvent.setDramaShopHotCasesCollapsed,
  },
  photoHint: '上传图片不能包括人脸',
  description: {
    buttonText: 'AI生成创意',
    noPhotosText: '请上传图片',
    title: '生成创意描述',
    startText: '点击生成创意',
    picturesTitle: '参考图',
    stylesTitle: '剧情风格',
    path: '/api/task/creative/description/generate/stream',
    // Of the kinds of stories that the service writes, the one that sells.
    getData: (prompt) => ({ prompt, prompt_type: 1 }),
  },
};

export const AI_SHOP: ProductTool = {
  title: 'AI带货',
  taskType: TASK_TYPES.AI_SHOP,
  flow: 'aishop',
  optionField: 'ai_shop_video_options',
  mainImageField: 'image_url',
  examplesPath: '/api/task/ai_video_goods/home',
  fold: { read: AppStorageEvent.getHotCasesCollapsed, write: AppStorageEvent.setHotCasesCollapsed },
  photoHint: '上传图片不能包括人脸',
  hasRegion: true,
  hasStyle: true,
  description: {
    buttonText: 'AI生成提示词',
    noPhotosText: '请上传商品图片',
    title: 'AI生成提示词',
    startText: '点击生成提示词',
    picturesTitle: '商品图',
    stylesTitle: '视频风格',
    path: '/api/task/ai_video_goods/creative/description/generate/stream',
    improves: true,
  },
};

export const VIRAL_REPLICATE: ProductTool = {
  title: '电商爆款复刻',
  taskType: TASK_TYPES.HOT_VIDEO_REPLICATE,
  flow: 'viralReplicate',
  optionField: 'ai_shop_hot_video_replicate_options',
  mainImageField: 'product_image',
  examplesPath: '/api/task/shop/hot_video_replicate/detail',
  fold: {
    read: AppStorageEvent.getViralReplicateHotCasesCollapsed,
    write: AppStorageEvent.setViralReplicateHotCasesCollapsed,
  },
  photoHint: '上传图片不能包括人脸 宽高长度400-6000px之间',
  hasRegion: true,
  start: { region: '亚洲', language: '简体中文', videoCount: 1 },
};
