/*
 * Checks which page a task's result opens on and which parameters that page receives. `getRoute`
 * fills in an id, a finished status and a title, so each case states only the fields that decide
 * its route.
 */
import type { TaskDetail } from '../../core/api/taskRecords';
import { getResultRoute } from './resultRoute';

/**
 * The case is spread last, so its own `task_status` of 2 replaces the 3. The null route then reads
 * as an undefined pathname.
 */
const getRoute = (task: TaskDetail) => getResultRoute({ task_id: '7', task_status: 3, ...task }, '我的作品');

it.each<[string, TaskDetail, string | undefined]>([
  ['a text with its own page', { task_type: 36 }, '/(novel)/ai-text-rewrite'],
  ['a batch', { task_type: 24, video_list: ['a'] }, '/batchUploadResult'],
  ['a comic', { task_type: 240 }, '/ai-comic-gallery'],
  ['pictures only', { task_type: 4, video_list: [], image_list: ['a'] }, '/(videoClip)/videoResult'],
  ['the copy of a narration', { task_type: 190, text_list: ['a'] }, '/(copywriting)/edit'],
  ['a video that still runs', { task_type: 4, task_status: 2, video_list: ['a'] }, undefined],
])('%s', (_case, task, pathname) => {
  expect(getRoute(task)?.pathname).toBe(pathname);
});

// Route parameters are flattened: only the first video is passed on, the number 1 becomes '1',
// objects become JSON and absent pictures become '[]'. `extra` goes through unparsed, even as
// 'null'.
it('hands a finished video on with all that belongs to it', () => {
  const feature_data = { platform: 'bilibili' };
  const task = { task_type: 4, video_list: ['v', 'w'], extra: 'null', feature_data, work_collection_type: 1 };
  expect(getRoute(task)?.params).toEqual({
    clipType: '21',
    video_link: 'v',
    from: 'realDownload',
    title: '我的作品',
    work_collection_type: '1',
    image_list: '[]',
    extra: 'null',
    feature_data: JSON.stringify(feature_data),
    task_id: '7',
  });
});

// '00:00' stands in only if the extra yields no keys at all. An extra with keys but no duration
// gives undefined instead.
it.each([
  ['{"duration":"01:30"}', '01:30'],
  ['{"faceImg":"a"}', undefined],
  ['', '00:00'],
  ['not JSON', '00:00'],
])('an extracted text with the extra %j lasts %s', (extra, duration) => {
  expect(getRoute({ task_type: 2, extra })?.params?.duration).toBe(duration);
});

// The nested options and the flat form must give the same string parameters, so the number 2
// arrives as '2'. Without either, the reference is '' and its type '1'.
it.each([
  ['its options', { ai_shop_hot_video_replicate_options: { reference_video: 'o', reference_video_type: 2 } }, 'o', '2'],
  ['the extra itself', { reference_video: 'e', reference_video_type: '2' }, 'e', '2'],
  ['nothing', { ai_shop_hot_video_replicate_options: null }, '', '1'],
])('a replicated video takes its reference from %s', (_case, extra, video, type) => {
  const route = getRoute({ task_type: 212, extra: JSON.stringify(extra), cover_list: ['own', 'reference'] });
  expect(route?.params).toMatchObject({
    reference_video: video,
    reference_video_type: type,
    reference_video_cover: 'reference',
    video_cover: 'own',
  });
});
