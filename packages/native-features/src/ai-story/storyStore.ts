import { randomUUID } from 'expo-crypto';
import { use } from 'react';
import { createStore, useStore } from 'zustand';
import { createPageContext } from '../components/sheets/pageContexts';
import type { StoryConfig } from './storyApi';
import type { StoryDraft } from './storyDraft';

/** One kind of story: what it offers, and what was entered for it. */
export function createStory(config: StoryConfig, draft: StoryDraft) {
  const store = createStore<StoryDraft>()(() => draft);
  return {
    id: randomUUID(),
    config,
    store,
    getDraft: store.getState,
    /** Takes some fields, or a function that makes them of the draft as it is by then. */
    update: (change: Partial<StoryDraft> | ((draft: StoryDraft) => Partial<StoryDraft>)) => store.setState(change),
  };
}
export type Story = ReturnType<typeof createStory>;

/** The kind of story that the page shows, for its sections and their sheets. */
export const StoryContext = createPageContext<Story | null>(null);

export function useStory() {
  const story = use(StoryContext);
  if (!story) throw new Error('Only the story page has a story');
  return story;
}

/** A part of the draft; the component is drawn again when that part changes. */
export const useStoryState = <Part>(select: (draft: StoryDraft) => Part) => useStore(useStory().store, select);
