import { findLengthProblem } from '../core/texts/textLimit';
import type { StoryConfig, StoryTextLimit } from './storyApi';

/** In characters as people count them: an emoji is one. */
export const countStoryText = (text: string, countRule: string) =>
  [...(countRule === 'non_whitespace_unicode' ? text.replace(/\s/g, '') : text)].length;

/** Why a text can't be sent; undefined when it can. */
export function textLimitError(
  text: string,
  { max_length, count_rule, required }: StoryTextLimit,
  label: string,
  isRequired = required,
) {
  if (isRequired && !text.trim()) return `请填写${label}`;
  return findLengthProblem(countStoryText(text, count_rule), max_length, label);
}

/** The limit of the story's own text, and what that text is called. */
export const getStoryTextRule = ({ story_key, life_copy_config, description_limit }: StoryConfig) => ({
  limit: life_copy_config?.source_text_limit ?? description_limit,
  label: story_key === 'life_copy' ? '文案' : '故事描述',
});
