import { useEffect, useMemo } from 'react';
import { changeItems, useLongList } from '../../core/useLongList';
import {
  AI_COMIC_STATUS,
  getAiComicUnitRetryDetail,
  getAiComicWorkCollectionDetail,
  isAiComicProcessing,
  retryAiComicUnit,
  selectAiComicUnitImageVersion,
} from '../aiComicApi';
import { useChange } from '../useChange';
import { useFollowed } from '../useFollowed';
import { COMIC_PAGE_SIZE, type ComicUnit, type ComicVersion, inStoryOrder, toComicUnits } from './comicUnits';

const keyOf = (task_id: string) => ['comicUnits', task_id];

/** Every page that shows the picture has it so at once. */
const changeUnit = (task_id: string, key: string, changes: Partial<ComicUnit>) =>
  changeItems<ComicUnit>(keyOf(task_id), (units) =>
    units.map((unit) => (unit.key === key ? { ...unit, ...changes } : unit)),
  );

async function lookAfter(task_id: string, { key, unit_id, drawing = { task_id, unit_id } }: ComicUnit) {
  const { unit } = (await getAiComicUnitRetryDetail(drawing)).data;
  if (!unit?.image_status) throw new Error('Nobody knows how the drawing gets on');
  const { image_status, error_message, image_url, image_versions } = unit;
  if (isAiComicProcessing(image_status)) return;
  // After a failure the comic goes on showing what it had.
  const isDrawn = image_status === AI_COMIC_STATUS.SUCCESS;
  changeUnit(task_id, key, { image_status, error_message, ...(isDrawn && { image_url, image_versions }) });
}

/** Asks for the pictures that are being drawn, as long as the page shows. */
function useDrawings(task_id: string, units: readonly ComicUnit[]) {
  const drawn = units.filter(({ unit_id, image_status }) => unit_id && isAiComicProcessing(image_status));
  return useFollowed({
    queryKey: ['comicDrawings', task_id, drawn.map(({ key }) => key)],
    load: () => Promise.all(drawn.map((unit) => lookAfter(task_id, unit))),
    isInWork: () => drawn.length > 0,
    initialData: [],
    patience: 3,
  });
}

/** The pictures of a comic. Each can be drawn once more, and every version stays. */
export function useComicCollection(task_id: string, staleTime?: number) {
  const list = useLongList({
    queryKey: keyOf(task_id),
    async loadPage(page) {
      const { data } = await getAiComicWorkCollectionDetail({ task_id, page, pageSize: COMIC_PAGE_SIZE });
      const hasMore = data.units.length >= COMIC_PAGE_SIZE;
      return { items: toComicUnits(data.units, page), hasMore, collection: data };
    },
    getId: ({ key }) => key,
    staleTime,
  });
  const { loadMore } = list;
  // Without a scroll too: whoever selects all pictures means the whole comic.
  useEffect(loadMore, [loadMore]);
  const units = useMemo(() => inStoryOrder(list.items), [list.items]);
  const drawings = useDrawings(task_id, units);
  const { change, isChanging } = useChange();

  return {
    list,
    units,
    collection: list.firstPage?.collection,
    isChanging,
    drawings,
    async redraw({ key, unit_id }: ComicUnit) {
      const answer = retryAiComicUnit({ task_id, unit_id });
      if (!(await change(answer, '重新生成失败，请重试'))) return;
      const { data } = await answer;
      changeUnit(task_id, key, {
        image_status: AI_COMIC_STATUS.GENERATING,
        error_message: '',
        drawing: { task_id: data.task_id ?? task_id, unit_id: data.resource_id ?? unit_id },
      });
    },
    async selectVersion({ key, unit_id, image_versions }: ComicUnit, { version_id, image_url }: ComicVersion) {
      const answer = selectAiComicUnitImageVersion({ task_id, unit_id, version_id });
      if (!(await change(answer, '切换图片版本失败，请重试'))) return;
      changeUnit(task_id, key, {
        image_url,
        image_versions: image_versions.map((version) => ({
          ...version,
          is_selected: version.version_id === version_id,
        })),
      });
    },
  };
}
