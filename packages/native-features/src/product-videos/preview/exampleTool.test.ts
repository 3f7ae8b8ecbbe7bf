import { parseShopPreviewItem } from '../shopPreviewItem';
import { findExampleTool } from './exampleTool';

const item = JSON.stringify({ id: 42, title: '手作陶杯', video_url: 'new.mp4', cover_url: 'new.jpg', unread: true });
const find = (clipType: string) => findExampleTool(parseShopPreviewItem(item, clipType), item);

it.each([
  ['208', '/(shop)/drama-home', { item, clipType: 208 }],
  ['209', '/(shop)/ai-short-drama', { item, clipType: 209 }],
  ['225', '/(shop)/ai-shop', { item, clipType: 225 }],
  [
    '125',
    '/(shop)/shop-detail',
    { example_video_id: 42, video_url: 'new.mp4', cover_url: 'new.jpg', title: '手作陶杯' },
  ],
  ['115', '/(novel)/aiAnime', { clipType: 115, novel_id: 42 }],
  ['164', '/(videoClip)/template-detail', { templateId: 164, templateTitle: '手作陶杯' }],
  [
    '212',
    '/(shop)/viral-replicate-home',
    { clipType: 212, reference_video: 'new.mp4', reference_video_cover: 'new.jpg', product_image: '' },
  ],
])('an example of type %s opens %s', (taskType, pathname, params) => {
  expect(find(taskType)?.route).toEqual({ pathname, params });
});

it('an example of an unknown type has no tool', () => {
  expect(find('7')).toBeUndefined();
});
