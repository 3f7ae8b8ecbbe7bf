import { apiGet } from '../core/api/call';
import {
  type Infer,
  listOf,
  nonEmptyListOf,
  number,
  numberOrText,
  optional,
  record,
  text,
  withDefault,
} from '../core/utils/schema';

const textOrNone = withDefault(text, '');

const example = record({
  id: optional(numberOrText),
  cover_url: textOrNone,
  video_url: textOrNone,
  prompt: textOrNone,
  title: textOrNone,
  hot_point: textOrNone,
});
export type DramaExample = Infer<typeof example>;

/** Its prompt is a description to start from. */
const style = record({ id: numberOrText, name: text, prompt: textOrNone });
export type DramaStyle = Infer<typeof style>;

/** A kind of drama, with examples and styles of its own. */
const mode = record({
  name: text,
  task_type: optional(number),
  /** How AI writes for it. */
  prompt_type: optional(number),
  example_video_list: listOf(example),
  video_style_list: listOf(style),
});

export const getShortDramaHomeApi = () =>
  apiGet('/api/task/ai/short/story/home', record({ tab_list: nonEmptyListOf(mode) }));
