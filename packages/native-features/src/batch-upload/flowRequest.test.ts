import { REQUEST_BUILDERS } from './flowRequest';
import { type Flow, isTemplateFlow, readFlowTask } from './flowTask';
import { buildTemplateRequest } from './templateRequest';
import { createUriMapper } from './uploadedUrls';

const CDN = 'https://cdn';
const ONLINE_URL = 'https://cdn/old.jpg';
const mapUri = createUriMapper([
  ['/a/b.jpg', { url: `${CDN}/b.jpg` }],
  ['file:///a/c.mp4', { url: `${CDN}/c.mp4` }],
]);
const FILES = [
  { id: '1', uri: 'file:///a/b.jpg', localUri: 'file:///a/b.jpg', file_type: 'image' },
  { id: '2', uri: ONLINE_URL, file_type: 'image' },
];
const UPLOADED_FILES = [{ id: '1', uri: `${CDN}/b.jpg`, file_type: 'image' }, FILES[1]];
const PHOTO_FIELD = { field: 'photo', multiple: true, is_show: true, file_type: 'image' };
const MUSIC_FIELD = { field: 'music', multiple: false, is_show: false, file_type: 'audio' };

function build(from: Flow, params: object, extra: object = {}) {
  const handOff = { videoUrls: [], params: { taskType: 9, ...params }, extra: JSON.stringify({ from, ...extra }) };
  const task = readFlowTask(handOff);
  if (!task) throw new Error('The hand-off contains no flow task');
  const body = isTemplateFlow(task.from)
    ? buildTemplateRequest(task, mapUri)
    : REQUEST_BUILDERS[task.from](task, mapUri);
  return body && { ...body, extra: JSON.parse(String(body.extra)) };
}

it.each(['/a/b.jpg', 'file:///a/b.jpg', '/a/b.jpg#t=1'])('maps %s to the URL of the uploaded file', (uri) => {
  expect(mapUri(uri)).toBe(`${CDN}/b.jpg`);
});

it('distinguishes files whose names only differ after a "#"', () => {
  const map = createUriMapper([
    ['/a/集#1.mp4', { url: '1' }],
    ['/a/集#2.mp4', { url: '2' }],
  ]);
  expect(['/a/集#1.mp4', 'file:///a/集#2.mp4'].map(map)).toEqual(['1', '2']);
});

it.each<Flow>(['templateDetail', 'shopDetail'])('%s submits all files but lists only the visible ones', (from) => {
  const params = {
    inputParams: [{ field: 'name', value: '小满', is_show: true }],
    fileParams: [
      { ...PHOTO_FIELD, value: [ONLINE_URL, 'file:///a/b.jpg'] },
      { ...MUSIC_FIELD, value: ['/a/c.mp4'] },
    ],
    extraData: { 名字: '小满', isAiTemplate: true },
  };
  const fileParamsWithFiles = [
    { ...PHOTO_FIELD, fileList: [{ uri: ONLINE_URL }, { uri: '', localUri: 'file:///a/b.jpg' }] },
  ];
  expect(build(from, params, { fileParamsWithFiles })).toEqual({
    task_type: 9,
    parameters: {
      input_parameters: params.inputParams,
      file_input_parameters: [
        { ...PHOTO_FIELD, value: [ONLINE_URL, `${CDN}/b.jpg`] },
        { ...MUSIC_FIELD, value: [`${CDN}/c.mp4`] },
      ],
    },
    extra: {
      名字: '小满',
      isAiTemplate: true,
      files: [
        { id: expect.stringMatching(/^file_/), uri: ONLINE_URL, filename: 'old.jpg', file_type: 'image' },
        { id: expect.stringMatching(/^file_/), uri: `${CDN}/b.jpg`, filename: 'b.jpg', file_type: 'image' },
      ],
    },
  });
});

const NARRATION = {
  inputParams: [
    { field: 'logo', value: 'file:///a/b.jpg' },
    { field: 'text', value: '你好' },
  ],
  mirrorDetailsPayload: [{ text: '一', custom_video_url: ONLINE_URL }, { text: '二' }],
  globalContextPrompt: '海边',
  modelOptions: { model: 'm' },
  localSegmentUris: [{ index: 1, localUri: '/a/c.mp4' }],
  localImageUris: [{ field: 'logo', localUri: '/a/b.jpg' }],
  extraData: { 文案: '你好', files: FILES },
};
const NARRATION_OPTIONS = {
  input_params: [
    { field: 'logo', value: `${CDN}/b.jpg` },
    { field: 'text', value: '你好' },
  ],
  global_context_prompt: '海边',
  original_text: '',
  model_options: { model: 'm' },
};
const OPTIONS = { reference_image: ['/a/b.jpg', ONLINE_URL], video_count: 2 };
const UPLOADED_IMAGES = [`${CDN}/b.jpg`, ONLINE_URL];

it.each<[Flow, string, object, object]>([
  [
    'videoGen',
    'with picture in picture',
    { ...NARRATION, pipEnabled: true },
    {
      hot_video_replicate_options: {
        ...NARRATION_OPTIONS,
        mirror_details: [
          { text: '一', custom_video_url: ONLINE_URL },
          { text: '二', custom_video_url: `${CDN}/c.mp4` },
        ],
      },
      extra: { 文案: '你好', files: UPLOADED_FILES },
    },
  ],
  [
    'videoGen',
    'without picture in picture',
    { ...NARRATION, pipEnabled: false },
    {
      hot_video_replicate_options: { ...NARRATION_OPTIONS, mirror_details: [] },
      extra: { 文案: '你好', files: UPLOADED_FILES },
    },
  ],
  [
    'dramaShop',
    'with photos',
    { extraData: { 剧名: '雨', files: FILES, drama_coupon_options: OPTIONS } },
    {
      drama_coupon_options: { ...OPTIONS, reference_image: UPLOADED_IMAGES, image_url: `${CDN}/b.jpg` },
      extra: { 剧名: '雨', files: UPLOADED_FILES },
    },
  ],
  [
    'aishop',
    'with photos',
    { extraData: { ai_shop_video_options: OPTIONS } },
    {
      ai_shop_video_options: { ...OPTIONS, reference_image: UPLOADED_IMAGES, image_url: `${CDN}/b.jpg` },
      extra: {},
    },
  ],
  [
    'viralReplicate',
    'with an online video',
    { extraData: { ai_shop_hot_video_replicate_options: { ...OPTIONS, reference_video: 'https://h/v.mp4' } } },
    {
      ai_shop_hot_video_replicate_options: {
        ...OPTIONS,
        reference_image: UPLOADED_IMAGES,
        product_image: `${CDN}/b.jpg`,
        reference_video: 'https://h/v.mp4',
      },
      extra: {},
    },
  ],
  [
    'viralReplicate',
    'with a local video',
    { extraData: { ai_shop_hot_video_replicate_options: { reference_video: 'file:///a/c.mp4' } } },
    {
      ai_shop_hot_video_replicate_options: {
        reference_image: [],
        product_image: '',
        reference_video: `${CDN}/c.mp4`,
      },
      extra: {},
    },
  ],
  [
    'shortDrama',
    'with files of every kind',
    {
      extraData: {
        创意描述: '雨夜',
        files: FILES,
        ai_short_story_options: { duration: 30 },
        image_urls: [ONLINE_URL, 'file:///a/b.jpg'],
        audio_urls: [],
        video_urls: ['/a/c.mp4'],
      },
    },
    {
      image_urls: [ONLINE_URL, `${CDN}/b.jpg`],
      audio_urls: [],
      video_urls: [`${CDN}/c.mp4`],
      ai_short_story_options: { duration: 30 },
      extra: { 创意描述: '雨夜', files: UPLOADED_FILES },
    },
  ],
])('builds the request of %s %s', (from, _case, params, expected) => {
  expect(build(from, params)).toEqual({ task_type: 9, ...expected });
});

it.each<Flow>(['dramaShop', 'aishop', 'viralReplicate', 'shortDrama'])(
  'returns null for %s without its options',
  (from) => {
    expect(build(from, { extraData: { files: FILES } })).toBeNull();
  },
);

it.each([
  ['of an unknown flow', 9, '{"from":"elsewhere"}'],
  ['without a flow', 9, ''],
  ['without a type', 0, '{"from":"aishop"}'],
])('finds no flow task in a hand-off %s', (_case, taskType, extra) => {
  expect(readFlowTask({ videoUrls: [], params: { taskType }, extra })).toBeNull();
});
