import { sampleStoryConfig } from '../../../../test/sampleStoryConfig';
import type { StoryKey } from '../core/tools';
import { createStoryRetryRoute } from '../tasks/progress/storyRetryRoute';
import { buildStoryRequest } from './buildStoryRequest';
import { initialStoryDraft, type StoryDraft } from './storyDraft';
import { hydrateStoryDraft, parseStoryRetryPayload } from './storyRetry';

const addresses = ['https://cdn.test/a.jpg', 'https://cdn.test/b.jpg'];
const pictures = {
  text: '海边的婚礼：我@图片1和@图片2',
  images: ['a', 'b'].map((id, place) => ({ id, uri: addresses[place] ?? '' })),
  creativeContext: '海边的婚礼',
};

/** The draft that a failed task of this one opens the page with. */
function retry(key: StoryKey, changes: Partial<StoryDraft>, change = (parameter: string) => parameter) {
  const config = sampleStoryConfig(key);
  const initial = initialStoryDraft(config);
  const draft = { ...initial, ...changes };
  const { task_type, extra } = buildStoryRequest(config, draft, addresses);
  const route = createStoryRetryRoute({ task_type, extra });
  const parameter = typeof route === 'object' ? route?.params?.storyRetry : undefined;
  const payload = parseStoryRetryPayload(change(String(parameter)));
  return { draft, filled: payload && hydrateStoryDraft(config, initial, payload) };
}

it.each<[StoryKey, Partial<StoryDraft>]>([
  ['wedding', { ...pictures, volume: 0.8 }],
  ['couple', { ...pictures, musicEnabled: false }],
  [
    'children_education',
    { text: '洗手', voiceId: 'a', subtitle: { position: 'top', font_size_px: 20, font_color: '#000' } },
  ],
  ['life_copy', { text: '从前', keyword: '远方', styleIndex: 1 }],
  ['history', { text: '从前', targetDuration: 30 }],
  ['idiom', { text: '画蛇', video: { model: 'swift', resolution: '1080p', ratio: '16:9', duration_seconds: 5 } }],
])('a failed story is told again as it was: %s', (key, changes) => {
  const { draft, filled } = retry(key, changes);
  expect(filled).toMatchObject(draft);
});

it.each<[string, StoryKey, object, Partial<StoryDraft>]>([
  [
    'seconds that stand with the pictures',
    'history',
    { image_options: { resolution: '1080p', ratio: '9:16', slide_duration_seconds: '30' } },
    { image: { resolution: '1080p', ratio: '9:16' }, targetDuration: 30 },
  ],
  ['no seconds', 'history', { image_options: { resolution: '1080p', ratio: '9:16' } }, { targetDuration: '' }],
  ['a style by its id', 'life_copy', { visual_style: { style_id: 'cartoon' } }, { styleIndex: 1 }],
  [
    'a style that is no longer offered',
    'life_copy',
    { visual_style: { style_id: 'cartoon', style_name: '水彩', image_url: addresses[0] } },
    { styleIndex: -1 },
  ],
  [
    'a position as a text, and no size',
    'children_education',
    { subtitle_options: { position: 'top', font_color: '#000' } },
    { subtitle: { position: 'top', font_size_px: 30, font_color: '#000' } },
  ],
])('a story that was told with %s is told so again', (_case, key, story, expected) => {
  const config = sampleStoryConfig(key);
  const { task_type } = config;
  const options = { schema_version: 'ai_story.v1', [key]: story };
  const payload = parseStoryRetryPayload(JSON.stringify({ task_type, ai_story_options: options }));
  expect(payload && hydrateStoryDraft(config, initialStoryDraft(config), payload)).toMatchObject(expected);
});

it.each([
  ['海边的婚礼', '海边的婚礼'],
  ['海边的婚礼，有风', '海边的婚礼'],
  ['雪山上的婚礼', ''],
])('a film of "%s" goes by "%s", after AI wrote of a wedding at the sea', (text, creative_context) => {
  const config = sampleStoryConfig('wedding');
  const draft = { ...initialStoryDraft(config), text, creativeContext: '海边的婚礼' };
  expect(buildStoryRequest(config, draft, []).ai_story_options).toMatchObject({ wedding: { creative_context } });
});

it('takes a parameter that is still encoded', () => {
  expect(retry('wedding', pictures, encodeURIComponent).filled?.text).toBe(pictures.text);
});

it('shows no file of the device that a link names', () => {
  const change = (parameter: string) => parameter.replace(addresses[1] ?? '', 'file:///secret.jpg');
  expect(retry('wedding', pictures, change).filled?.images).toEqual([expect.objectContaining(pictures.images[0])]);
});

it.each([
  ['another kind of story', (parameter: string) => parameter.replace('255', '256')],
  ['nothing', () => ''],
])('takes no story with %s', (_case, change) => {
  expect(retry('wedding', pictures, change).filled).toBeUndefined();
});
