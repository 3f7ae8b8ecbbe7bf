import { sampleStoryConfig } from '../../../../test/sampleStoryConfig';
import type { StoryKey } from '../core/tools';
import { createStoryRetryRoute } from '../tasks/progress/storyRetryRoute';
import { buildStoryRequest } from './buildStoryRequest';
import { initialStoryDraft, type StoryDraft } from './storyDraft';
import { hydrateStoryDraft, parseStoryRetryPayload } from './storyRetry';

const addresses = ['https://cdn.test/a.jpg', 'https://cdn.test/b.jpg'];
const pictures = {
  text: '我@图片1和@图片2',
  mentions: [
    { start: 1, end: 5, assetId: 'a' },
    { start: 6, end: 10, assetId: 'b' },
  ],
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
