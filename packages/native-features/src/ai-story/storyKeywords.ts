import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, read } from '../core/utils/schema';
import { keywordItem, type StoryKeywordItem } from './storyApi';

const KEY = 'items';
const keywords = storage('aiStoryKeywords');

/** The keywords that were found last stay on the device. */
export const readStoryKeywords = (): StoryKeywordItem[] =>
  read(listOf(keywordItem), parseJson(keywords.getString(KEY))) ?? [];

export const keepStoryKeywords = (items: StoryKeywordItem[]) => keywords.set(KEY, JSON.stringify(items));
