import { TASK_TYPES } from '../core/taskTypes';

/** Story key → the service's task type. */
export const STORY_TASK_TYPES = {
  wedding: TASK_TYPES.AI_STORY_WEDDING,
  couple: TASK_TYPES.AI_STORY_COUPLE,
  children_education: TASK_TYPES.AI_STORY_CHILDREN,
  life_copy: TASK_TYPES.AI_STORY_LIFE_COPY,
  history: TASK_TYPES.AI_STORY_HISTORY,
  folk: TASK_TYPES.AI_STORY_FOLK,
  idiom: TASK_TYPES.AI_STORY_IDIOM,
};
export type StoryKey = keyof typeof STORY_TASK_TYPES;

export const isStoryTaskType = (taskType: unknown) => Object.values<unknown>(STORY_TASK_TYPES).includes(taskType);
