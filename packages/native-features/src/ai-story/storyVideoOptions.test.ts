import { sampleStoryConfig } from '../../../../test/sampleStoryConfig';
import type { StoryVideoOptions } from './storyApi';
import { changeVideoOptions } from './storyVideoOptions';

const previousOptions = { model: 'swift', resolution: '720p', ratio: '16:9', duration_seconds: 10 };

it.each<[string, Partial<StoryVideoOptions>, Partial<StoryVideoOptions>]>([
  ['ignores an unknown model', { model: 'gone' }, {}],
  ['changes a ratio', { ratio: '9:16' }, { ratio: '9:16' }],
  [
    'shortens the duration if the resolution requires it',
    { resolution: '1080p' },
    { resolution: '1080p', duration_seconds: 5 },
  ],
  [
    'replaces options that another model does not support',
    { model: 'fine' },
    { model: 'fine', resolution: '4k', ratio: '3:4', duration_seconds: '15' },
  ],
])('%s', (_case, patch, changed) => {
  expect(changeVideoOptions(sampleStoryConfig('idiom'), previousOptions, patch)).toEqual({
    ...previousOptions,
    ...changed,
  });
});
