import type { Flow } from '../batch-upload/flowTask';
import type { CollapsedStorage } from '../components/hotCases/HotCases';
import { AppStorageEvent } from '../core/storage/keyValueStores';
import { TASK_TYPES } from '../core/tools';
import type { PlainRecord } from '../core/utils/records';
import type { ToolDefaults } from '../video-models/videoChoice';

/** The texts and the endpoint of the AI that writes descriptions. */
export type DescriptionAssistant = {
  /** The label of the button that opens the assistant, and its toast if there are no photos. */
  buttonText: string;
  noPhotosText: string;
  title: string;
  startText: string;
  imagesTitle: string;
  stylesTitle: string;
  path: string;
  /** Sent with the photos, the style and the duration. */
  getData?: (description: string) => PlainRecord;
  /** The assistant can also improve the user's description. */
  canImprove?: true;
};

export type ProductTool = {
  title: string;
  taskType: number;
  flow: Flow;
  /** The field of the request that holds the user's input, and the field in it for the first photo. */
  optionField: string;
  mainImageField: string;
  examplesPath: string;
  collapsedStorage: CollapsedStorage;
  photoHint: string;
  /** Has settings for the target region and the language. */
  hasRegion?: true;
  /** Has a setting for the style of the video. */
  hasStyle?: true;
  defaults?: ToolDefaults;
  /** Undefined if the tool needs a reference video instead of a description. */
  description?: DescriptionAssistant;
};

export const DRAMA_SHOP: ProductTool = {
  title: '剧情带货',
  taskType: TASK_TYPES.DRAMA_SHOP,
  flow: 'dramaShop',
  optionField: 'drama_coupon_options',
  mainImageField: 'image_url',
  examplesPath: '/api/task/shop/story/home',
  collapsedStorage: {
    read: AppStorageEvent.getDramaShopHotCasesCollapsed,
    write: AppStorageEvent.setDramaShopHotCasesCollapsed,
  },
  photoHint: '上传图片不能包括人脸',
  description: {
    buttonText: 'AI生成创意',
    noPhotosText: '请上传图片',
    title: '生成创意描述',
    startText: '点击生成创意',
    imagesTitle: '参考图',
    stylesTitle: '剧情风格',
    path: '/api/task/creative/description/generate/stream',
    // Type 1: a story that advertises a product.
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
  collapsedStorage: { read: AppStorageEvent.getHotCasesCollapsed, write: AppStorageEvent.setHotCasesCollapsed },
  photoHint: '上传图片不能包括人脸',
  hasRegion: true,
  hasStyle: true,
  description: {
    buttonText: 'AI生成提示词',
    noPhotosText: '请上传商品图片',
    title: 'AI生成提示词',
    startText: '点击生成提示词',
    imagesTitle: '商品图',
    stylesTitle: '视频风格',
    path: '/api/task/ai_video_goods/creative/description/generate/stream',
    canImprove: true,
  },
};

export const VIRAL_REPLICATE: ProductTool = {
  title: '电商爆款复刻',
  taskType: TASK_TYPES.HOT_VIDEO_REPLICATE,
  flow: 'viralReplicate',
  optionField: 'ai_shop_hot_video_replicate_options',
  mainImageField: 'product_image',
  examplesPath: '/api/task/shop/hot_video_replicate/detail',
  collapsedStorage: {
    read: AppStorageEvent.getViralReplicateHotCasesCollapsed,
    write: AppStorageEvent.setViralReplicateHotCasesCollapsed,
  },
  photoHint: '上传图片不能包括人脸 宽高长度400-6000px之间',
  hasRegion: true,
  defaults: { region: '亚洲', language: '简体中文', videoCount: 1 },
};
