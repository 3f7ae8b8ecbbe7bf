import { getLengthError } from '../core/texts/textLimit';
import type { StoryConfig, StoryTextLimit } from './storyApi';

/** Counts an emoji as one character. */
export const countStoryText = (text: string, countRule: string) =>
  [...(countRule === 'non_whitespace_unicode' ? text.replace(/\s/g, '') : text)].length;

/** Returns undefined if the text is valid. */
export function textLimitError(
  text: string,
  { max_length, count_rule, required }: StoryTextLimit,
  label: string,
  isRequired = required,
) {
  if (isRequired && !text.trim()) return `请填写${label}`;
  return getLengthError(countStoryText(text, count_rule), max_length, label);
}

/** The limit of the story's text, and its name in messages. */
export const getStoryTextRule = ({ story_key, life_copy_config, description_limit }: StoryConfig) => ({
  limit: life_copy_config?.source_text_limit ?? description_limit,
  label: story_key === 'life_copy' ? '文案' : '故事描述',
});
