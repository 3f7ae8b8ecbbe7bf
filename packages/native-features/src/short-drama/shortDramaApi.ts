import { apiGet } from '../core/api/call';
import { listOf, maybe, number, numberOrText, or, type Read, record, someOf, text } from '../core/values/read';

const textOrNone = or(text, '');

const example = record({
  id: maybe(numberOrText),
  cover_url: textOrNone,
  video_url: textOrNone,
  prompt: textOrNone,
  title: textOrNone,
  hot_point: textOrNone,
});
export type DramaExample = Read<typeof example>;

/** Its prompt is a description to start from. */
const style = record({ id: numberOrText, name: text, prompt: textOrNone });
export type DramaStyle = Read<typeof style>;

/** A kind of drama, with examples and styles of its own. */
const mode = record({
  name: text,
  task_type: maybe(number),
  /** How AI writes for it. */
  prompt_type: maybe(number),
  example_video_list: listOf(example),
  video_style_list: listOf(style),
});

export const getShortDramaHomeApi = () => apiGet('/api/task/ai/short/story/home', record({ tab_list: someOf(mode) }));
