import { type AiComicImageVersion, type AiComicUnit, isAiComicProcessing } from '../aiComicApi';

export type ComicUnit = AiComicUnit & {
  /** Tells it apart, also where the service gives it no id. */
  key: string;
  /** Under which ids its new drawing is followed. */
  drawing?: { task_id: string; unit_id: string };
  /** Why nobody knows how that gets on. It may be asked for once more. */
  lost?: string;
};

export const COMIC_PAGE_SIZE = 20;

/** The pictures that one page of a comic brings. */
export const toComicUnits = (units: readonly AiComicUnit[], page: number): ComicUnit[] =>
  units.map((unit, place) => ({
    ...unit,
    key: unit.unit_id || `unit-${unit.unit_index ?? `position-${(page - 1) * COMIC_PAGE_SIZE + place}`}`,
  }));

/** Whether the service has begun to draw the picture since. It may have come to an end by now. */
export const isRedrawn = (now: AiComicUnit, before: AiComicUnit) =>
  isAiComicProcessing(now.image_status) ||
  now.image_status !== before.image_status ||
  now.image_versions.length > before.image_versions.length;

/** As the story goes. Those without a number come last. */
export const inStoryOrder = (units: readonly ComicUnit[]) => {
  const numberOf = ({ unit_index = Number.MAX_VALUE }: ComicUnit) => unit_index;
  return [...units].sort((one, other) => numberOf(one) - numberOf(other));
};

/** The address of the version that the comic shows. */
export const getUnitPicture = ({ image_versions, image_url }: AiComicUnit) =>
  image_versions.find(({ is_selected }) => is_selected)?.image_url || image_url;

const FIRST_VERSION = { version_id: '', is_selected: true, created_at: '' };

/** Every drawing that there has been of a picture, with its name, the newest first. */
export function getComicVersions({ image_versions, image_url }: AiComicUnit) {
  const only = image_url ? [{ ...FIRST_VERSION, image_url }] : [];
  const versions: readonly AiComicImageVersion[] = image_versions.length > 0 ? image_versions : only;
  return [...versions]
    .sort((one, other) => Date.parse(one.created_at) - Date.parse(other.created_at) || 0)
    .map((version, place) => ({ ...version, label: place === 0 ? '原始生成' : `版本${place}` }))
    .reverse();
}

/** What changes of a picture once the service has said which version the comic shows, and at which address. */
export const showVersion = ({ image_versions }: AiComicUnit, version_id: string, image_url: string) => ({
  ...(image_url && { image_url }),
  image_versions: image_versions.map((version) =>
    version.version_id === version_id
      ? { ...version, is_selected: true, image_url: image_url || version.image_url }
      : { ...version, is_selected: false },
  ),
});

export type ComicVersion = ReturnType<typeof getComicVersions>[number];

/** Like "3月7日09:05". */
export function formatVersionDate(created_at: string) {
  const date = new Date(created_at);
  if (Number.isNaN(date.getTime())) return created_at;
  return `${date.getMonth() + 1}月${date.getDate()}日${date.toTimeString().slice(0, 5)}`;
}
