import { randomUUID } from 'expo-crypto';
import { use } from 'react';
import { createStore, useStore } from 'zustand';
import { createPageContext } from '../components/sheets/pageContexts';
import type { StoryConfig } from './storyApi';
import type { StoryDraft } from './storyDraft';

/** One kind of story: its config and the user's input. */
export function createStory(config: StoryConfig, draft: StoryDraft) {
  const store = createStore<StoryDraft>()(() => draft);
  return {
    id: randomUUID(),
    config,
    store,
    getDraft: store.getState,
    /** Accepts the changed fields, or a function that returns them for the latest draft. */
    update: (change: Partial<StoryDraft> | ((draft: StoryDraft) => Partial<StoryDraft>)) => store.setState(change),
  };
}
export type Story = ReturnType<typeof createStory>;

/** The selected story, for the sections of the page and their sheets. */
export const StoryContext = createPageContext<Story | null>(null);

export function useStory() {
  const story = use(StoryContext);
  if (!story) throw new Error('useStory needs a StoryContext');
  return story;
}

/** Returns a part of the draft. The component only renders again when that part changes. */
export const useStoryState = <Part>(select: (draft: StoryDraft) => Part) => useStore(useStory().store, select);
