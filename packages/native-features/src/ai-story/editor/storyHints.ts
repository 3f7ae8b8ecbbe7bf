import type { StoryKey } from '../../core/tools';
import type { StoryConfig } from '../storyApi';

type Hints = { [Key in StoryKey]?: string };

const HINTS: Hints = {
  children_education: '你希望孩子了解什么？\n例如：为什么下雨、学会分享、或一个关于勇敢的故事。',
  life_copy: '输入或粘贴文案，也可以点击下方“AI生成创意”，根据关键词生成或改写文案。',
  history: '输入历史故事主题或具体内容，例如：司马光砸缸、曹冲称象',
  folk: '输入想描述的民间故事，例如：牛郎织女、白蛇传、也可以描述你希望改编的情节',
  idiom: '输入成语或者故事内容、例如：守株待兔、画蛇添足，说明你希望表达的道理',
};

const IMAGE_HINTS: Hints = {
  wedding: '写下你们之间发生的故事…\n输入@可引用已上传的图片，例如 @图片1',
  couple: '写下你们相识、相伴的故事，记录值得纪念的感动时刻……\n输入@可引用已上传的图片，例如 @图片1',
};

export const getStoryHint = ({ story_key }: StoryConfig) => HINTS[story_key] ?? '请输入故事描述';

/** For a text that can mention images. */
export const getImageStoryHint = ({ story_key }: StoryConfig) =>
  IMAGE_HINTS[story_key] ?? '写下你们的故事，可通过 @ 引用参考图片';
