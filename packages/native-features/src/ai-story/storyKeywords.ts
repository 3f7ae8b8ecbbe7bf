import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, read } from '../core/utils/schema';
import { keywordItem, type StoryKeywordItem } from './storyApi';

const KEY = 'items';
const store = storage('aiStoryKeywords');

/** The last generated keywords. */
export const readStoryKeywords = (): StoryKeywordItem[] =>
  read(listOf(keywordItem), parseJson(store.getString(KEY))) ?? [];

export const saveStoryKeywords = (items: StoryKeywordItem[]) => store.set(KEY, JSON.stringify(items));
