import { sampleStoryConfig } from '../../../../test/sampleStoryConfig';
import type { StoryVideoOptions } from './storyApi';
import { changeVideoOptions } from './storyVideoOptions';

const chosen = { model: 'swift', resolution: '720p', ratio: '16:9', duration_seconds: 10 };

it.each<[string, Partial<StoryVideoOptions>, Partial<StoryVideoOptions>]>([
  ['a model that is not offered', { model: 'gone' }, {}],
  ['a ratio', { ratio: '9:16' }, { ratio: '9:16' }],
  ['a resolution that makes only shorter films', { resolution: '1080p' }, { resolution: '1080p', duration_seconds: 5 }],
  [
    'a model without these choices',
    { model: 'fine' },
    { model: 'fine', resolution: '4k', ratio: '3:4', duration_seconds: '15' },
  ],
])('%s', (_case, patch, changed) => {
  expect(changeVideoOptions(sampleStoryConfig('idiom'), chosen, patch)).toEqual({ ...chosen, ...changed });
});
