import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { assertValid, isUrl } from '../forms.ts';

type Request = Call['body'];

const MAX_PHOTOS = 4;
const MODEL_OPTIONS = { model: '视频模型', resolution: '分辨率', ratio: '比例' };
const TARGET_OPTIONS = { region: '目标地区', language: '视频语言' };
const SHARE_LINK = 2;

function checkOptions(options: Request, firstPhoto: unknown, isInternational: boolean) {
  const { reference_image: photos, model_options = {} } = options;
  assertValid(Array.isArray(photos) && photos.length > 0, '请上传商品图片');
  assertValid(photos.length <= MAX_PHOTOS, `商品图片最多 ${MAX_PHOTOS} 张`);
  assertValid(photos.every(isUrl) && firstPhoto === photos[0], '商品图片地址无效，请重新上传');
  for (const [field, name] of Object.entries({ ...MODEL_OPTIONS, ...(isInternational && TARGET_OPTIONS) }))
    assertValid(model_options[field], `请选择${name}`);
  assertValid(Number.isInteger(model_options.duration) && model_options.duration > 0, '请选择视频时长');
}

export const PRODUCT_VIDEO_CHECKS = {
  [TASK_TYPES.DRAMA_SHOP]: [
    ({ drama_coupon_options: options = {} }: Request) => checkOptions(options, options.image_url, false),
  ],
  [TASK_TYPES.AI_SHOP]: [
    ({ ai_shop_video_options: options = {} }: Request) => checkOptions(options, options.image_url, true),
  ],
  [TASK_TYPES.HOT_VIDEO_REPLICATE]: [
    ({ ai_shop_hot_video_replicate_options: options = {} }: Request) => {
      const { reference_video, reference_video_type } = options;
      assertValid(reference_video, '请上传参考视频或粘贴视频链接');
      assertValid(reference_video_type === SHARE_LINK || isUrl(reference_video), '参考视频地址无效，请重新上传');
      checkOptions(options, options.product_image, true);
    },
  ],
};
