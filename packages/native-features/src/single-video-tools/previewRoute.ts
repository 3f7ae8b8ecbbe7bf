const PREVIEWS: { [clipType: number]: string | undefined } = {
  0: '/(videoClip)/videoResult',
  1: '/(videoClip)/video-remix',
  2: '/(videoClip)/singleVideoPreview',
  3: '/(videoClip)/singleVideoPreview',
  4: '/(videoClip)/video-duplicate',
  5: '/(videoClip)/videoResult',
  8: '/(videoClip)/singleVideoPreview',
  9: '/(videoClip)/singleVideoPreview',
  11: '/(videoClip)/video-mark-add-pre',
};
/** These two share their pages; one is for works from overseas. */
const NARRATION = [19, 23];

/**
 * The page on which a tool goes on with the one video that was picked for it; empty when it has none. `group` is the
 * route group of the page that the user comes from.
 */
export function previewRoute(clipType: number, group?: string) {
  if (NARRATION.includes(clipType)) return `/${group === '(oversea)' ? group : '(videoClip)'}/narration-pre`;
  return PREVIEWS[clipType] ?? '';
}
