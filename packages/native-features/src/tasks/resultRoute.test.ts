import type { TaskDetail } from '../core/api/taskRecords';
import { findResult, getResultRoute } from './resultRoute';

const find = (task: TaskDetail) => findResult({ task_id: '7', task_status: 3, ...task });

it.each<[string, TaskDetail, string | undefined]>([
  ['a text with its own page', { task_type: 36 }, '/(novel)/ai-text-rewrite'],
  ['a batch', { task_type: 24, video_list: ['a'] }, '/batchUploadResult'],
  ['a comic', { task_type: 240 }, '/ai-comic-gallery'],
  ['pictures only', { task_type: 4, image_list: ['a'] }, '/(videoClip)/videoResult'],
  ['the copy of a narration', { task_type: 190, text_list: ['a'] }, '/(copywriting)/edit'],
  ['a video that still runs', { task_type: 4, task_status: 2, video_list: ['a'] }, undefined],
  ['a video that is nowhere', { task_type: 4 }, undefined],
])('%s', (_case, task, pathname) => {
  expect(find(task)?.pathname).toBe(pathname);
});

it('the page of a film is told its number and name, and what only lists know', () => {
  const film = { task_id: '7', task_type: 4, name: '雨夜', video_list: ['v'], extra: '{}' };
  expect(getResultRoute(film).params).toEqual({ task_id: '7', title: '雨夜' });
  const fed = { ...film, video_id: '9', backfill_url: '/fill', promote_url: '/work', is_orvo_promotion: true };
  expect(getResultRoute(fed).params).toEqual({
    ...{ task_id: '7', title: '雨夜', video_id: '9' },
    ...{ backfill_url: '/fill', promote_url: '/work', orvoPromotion: 'true' },
  });
});

it.each([
  ['{"duration":"01:30"}', '01:30'],
  ['{"faceImg":"a"}', undefined],
  ['', undefined],
  ['not JSON', undefined],
])('an extracted text with the extra %j lasts %s', (extra, duration) => {
  expect(find({ task_type: 2, extra })?.params?.duration).toBe(duration);
});

it('a replicated video shows its reference as far as a list knows it', () => {
  const task = { task_id: '7', task_type: 212, extra: '{}', cover_list: ['own', 'reference'] };
  const covers = { video_cover: 'own', reference_video_cover: 'reference' };
  expect(getResultRoute(task).params).toMatchObject({ extra: '{}', ...covers });
  const reference_video = { reference_video: 'old', reference_video_type: 2, reference_video_cover: '' };
  expect(getResultRoute({ ...task, reference_video }).params).toMatchObject({ ...reference_video, ...covers });
});
