import { removeSignature } from 'platform/src/files/signedUrl';
import { useState } from 'react';
import { readPagination } from '../../core/api/pagination';
import { getMaterialWorkListApi, type MaterialWork } from '../../core/api/templateApi';
import { usePagedList } from '../../core/requests/usePagedList';
import { FAVORITE_LISTS_KEY } from '../../templates/templateLists';

const PAGE_SIZE = 18;

async function loadExamples(material_type: string, search_word: string, page: number) {
  const { data } = await getMaterialWorkListApi({
    material_type,
    page: String(page),
    page_size: String(PAGE_SIZE),
    ...(search_word && { search_word }),
  });
  return { items: data.list, hasMore: readPagination(data).hasMore };
}

/** For a home without tabs, which has nothing to load. */
const EMPTY_PAGE: Awaited<ReturnType<typeof loadExamples>> = { items: [], hasMore: false };

const getId = ({ task_type, templete_idx, material_cover }: MaterialWork) =>
  `${task_type}_${templete_idx}_${removeSignature(material_cover)}`;

/** The template examples of a tab. The search applies to all tabs. */
export function useMaterialWorks(materialType: string | undefined) {
  const [keyword, setKeyword] = useState('');
  const list = usePagedList({
    queryKey: [...FAVORITE_LISTS_KEY, 'works', materialType],
    filter: keyword,
    loadPage: async (page) => (materialType === undefined ? EMPTY_PAGE : loadExamples(materialType, keyword, page)),
    getId,
  });

  const { reload } = list;
  function search(text: string) {
    // Repeating a search reloads its results.
    if (text.trim() === keyword) void reload();
    setKeyword(text.trim());
  }
  return { list, search };
}

export type MaterialWorkList = ReturnType<typeof useMaterialWorks>['list'];
