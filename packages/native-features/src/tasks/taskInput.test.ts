import { readTaskInput } from './taskInput';

const read = (extra: unknown, task_type = 301) => readTaskInput({ task_type, extra: JSON.stringify(extra) });

it('returns the labels and values in their order', () => {
  const files = [{ uri: 'https://cdn.test/a.mp4', localUri: 'file:///a.mp4', file_type: 'video' }, null, {}];
  const extra = { isAiTemplate: true, 创意描述: '海边', original_text: '不显示', 风格: ['暖', '慢'], 时长: 5, files };
  expect(read(extra)).toEqual([
    { label: '创意描述', text: '海边' },
    { label: '风格', text: '暖、慢' },
    { label: '时长', text: '5' },
    { files: [{ uri: 'https://cdn.test/a.mp4', localUri: 'file:///a.mp4', kind: 'video' }] },
  ]);
});

it.each([
  ['no template form', { 创意描述: '海边' }, []],
  ['no record', null, []],
  ['empty values', { isAiTemplate: true, 创意描述: ' ', 风格: null, 特点: [], files: [] }, []],
  ['a number', { isAiTemplate: true, a: 0 }, [{ label: 'a', text: '0' }]],
  [
    'options for the service',
    { isAiTemplate: true, ai_shop_hot_video_replicate_options: { video_count: 1 }, 风格: ['暖', { id: 3 }] },
    [{ label: '风格', text: '暖' }],
  ],
])('reads an `extra` with %s', (_case, extra, expected) => {
  expect(read(extra)).toEqual(expected);
});

it('returns the reference images of a story', () => {
  const wedding = {
    story_description: '婚礼',
    reference_assets: [{ asset_id: 'a', image_url: 'https://cdn.test/a.jpg' }],
  };
  expect(read({ ai_story_options: { schema_version: 'ai_story.v1', wedding } }, 255)).toEqual([
    { label: '故事描述', text: '婚礼' },
    { label: '参考图片', files: [{ uri: 'https://cdn.test/a.jpg', kind: 'image' }] },
  ]);
});
