import { previewRoute } from './previewRoute';

it.each([
  [0, '(videoClip)', '/(videoClip)/videoResult'],
  [9, '(videoClip)', '/(videoClip)/singleVideoPreview'],
  [19, '(videoClip)', '/(videoClip)/narration-pre'],
  [23, '(oversea)', '/(oversea)/narration-pre'],
  [12, '(videoClip)', ''],
  [24, '(batch)', ''],
])('tool %d goes on from %s to "%s"', (clipType, group, page) => {
  expect(previewRoute(clipType, group)).toBe(page);
});
