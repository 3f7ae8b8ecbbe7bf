import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { Api, Call } from '../api.ts';
import { hasTrigger } from '../demoTriggers.ts';
import { findStory } from './stories.ts';
import { STORY_SCENES } from './storySamples.ts';

const CHUNK_MS = 80;
const MIN_CHUNK_LENGTH = 6;
/** Longer texts have larger chunks. */
const MAX_CHUNKS = 80;
/** Longer than the limit of every page. */
const EXCESSIVE_LENGTH = 9000;

type Chunk = { [field: string]: unknown };
const toEvent = (chunk: Chunk) => `data: ${JSON.stringify(chunk)}\r\n\r\n`;
/** A comment, which proxies send so that the connection stays open. */
const KEEP_ALIVE = ': keep-alive\r\n\r\n';

const FAILED = { is_finish: true, status: 'Fail', error_message: '这段描述写不出来，请换个说法' };

type TextStream = {
  /** The field of a chunk that contains its part of the text. */
  field: string;
  /** Marks the last chunk, which also contains text. Some endpoints have no such mark. */
  endMark?: Chunk;
};

async function* streamEvents({ body }: Call, { field, endMark }: TextStream, text: string) {
  yield KEEP_ALIVE;
  const isFailure = hasTrigger(body, '生成失败');
  const isInterrupted = hasTrigger(body, '没有结尾');
  const chunkLength = Math.max(MIN_CHUNK_LENGTH, Math.ceil(text.length / MAX_CHUNKS));
  const end = isFailure || isInterrupted ? Math.floor(text.length / 2) : text.length;
  for (let start = 0; start < end; start += chunkLength) {
    await wait(CHUNK_MS);
    const isLast = start + chunkLength >= text.length;
    yield toEvent({ [field]: text.slice(start, start + chunkLength), ...(isLast && endMark) });
  }
  if (isFailure) yield toEvent(FAILED);
}

/** Splits the events like a network, which also cuts them within a character. */
async function* splitEvents(events: AsyncIterable<string>) {
  let rest = Buffer.alloc(0);
  for await (const event of events) {
    const bytes = Buffer.concat([rest, Buffer.from(event)]);
    const end = Math.floor(bytes.length / 2);
    yield bytes.subarray(0, end);
    rest = bytes.subarray(end);
  }
  yield rest;
}

const POLISH = '清晨的柔光从侧面照来，空气里浮着细小的尘埃。镜头缓缓向前推进，主体始终清晰，背景轻微虚化。';
const polish = ({ text }: Call['body']) => `${text}。${POLISH}电影质感，色彩温暖，画面稳定流畅。`;

const describeGoods = ({ prompt = '', story_style = '生活', duration = 10 }: Call['body']) =>
  `【${story_style}】${duration} 秒短片。${prompt}
开场：主角推门进来，把商品放在桌上，光正好落在上面。
中段：特写材质和细节，旁白说出它解决的那件小事。
结尾：朋友凑过来问“哪里买的”，主角笑着把它推到镜头前。`;

const describeDrama = ({ prompt = '', story_style = '短剧', duration = 10 }: Call['body']) =>
  `【${story_style}】${duration} 秒短片。${prompt}
开场：门被推开，屋里的人都停下了手里的事。
中段：镜头推近主角的眼睛，那句话到了嘴边，又咽了回去。
结尾：主角转身离开，桌上留着一封信，画面停在信封的名字上。`;

const GOODS = 1;

/** A longer first sentence is left out, as it would leave no room for the story. */
const MAX_OPENING_LENGTH = 80;

/** Creates a story that starts with the user's first sentence, and mentions the images that the user has mentioned. */
function writeStory({ task_type, source_text = '', title = '' }: Call['body']) {
  const imageMentions = new Set(source_text.match(/@图片\d+/g));
  const [opening] = source_text.split(/(?<=[。！？])|\n/, 1);
  const scenes = STORY_SCENES[findStory(task_type)?.story_key ?? 'wedding'].map((scene, index) => {
    const mention = [...imageMentions][index];
    return mention ? `${mention}的画面里，${scene}` : scene;
  });
  return [title, opening.length > MAX_OPENING_LENGTH ? '' : opening, ...scenes].filter(Boolean).join('\n');
}

/** Texts that the app displays while it receives them. */
export function registerWriting(api: Api) {
  const register = (url: string, stream: TextStream, createText: (body: Call['body']) => string) =>
    api.post(url, (call) => {
      call.requireUser();
      const text = createText(call.body);
      const sentText = hasTrigger(call.body, '写得很长') ? text.padEnd(EXCESSIVE_LENGTH, text) : text;
      return Readable.from(splitEvents(streamEvents(call, stream, sentText)));
    });

  const isFinished = { is_finish: true };
  const isDone = { event: 'Done', status: 'Success' };
  register('/api/task/ai/video/prompt/polish/stream', { field: 'polished_text', endMark: isDone }, polish);
  register('/api/task/creative/description/generate/stream', { field: 'description' }, (body) =>
    body.prompt_type === GOODS ? describeGoods(body) : describeDrama(body),
  );
  register(
    '/api/task/ai_video_goods/creative/description/generate/stream',
    { field: 'description', endMark: isFinished },
    describeGoods,
  );
  register('/api/task/ai/story/creative/generate', { field: 'description', endMark: isDone }, writeStory);
}
