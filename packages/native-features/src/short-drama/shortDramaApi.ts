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

const textOrEmpty = withDefault(text, '');

const example = record({
  id: optional(numberOrText),
  cover_url: textOrEmpty,
  video_url: textOrEmpty,
  prompt: textOrEmpty,
  title: textOrEmpty,
  hot_point: textOrEmpty,
});
export type DramaExample = Infer<typeof example>;

/** `prompt` becomes the description when the user selects the style. */
const style = record({ id: numberOrText, name: text, prompt: textOrEmpty });
export type DramaStyle = Infer<typeof style>;

/** A kind of drama with its own examples and styles. */
const mode = record({
  name: text,
  task_type: optional(number),
  /** Sent when AI writes a description. */
  prompt_type: optional(number),
  example_video_list: listOf(example),
  video_style_list: listOf(style),
});

export const getShortDramaHomeApi = () =>
  apiGet('/api/task/ai/short/story/home', record({ tab_list: nonEmptyListOf(mode) }));
