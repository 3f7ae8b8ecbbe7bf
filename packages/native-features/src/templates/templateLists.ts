import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { readPagination } from '../core/api/pagination';
import {
  FAVORITE_MATERIAL_TYPE,
  getAiTemplateApi,
  getMaterialFavoriteListApi,
  type TemplateMaterialItem,
} from '../core/api/templateApi';
import { queryClient } from '../core/requests/queryClient';
import { updateItems, usePagedList } from '../core/requests/usePagedList';

const PAGE_SIZE = 18;
/** All lists that show whether a template is a favourite begin like this. */
export const STARRED = ['starred'];
const ALL_LISTS = { queryKey: [...STARRED, 'templates'] };

export const getTemplatesKey = (materialType: number) => [...ALL_LISTS.queryKey, materialType];

async function loadTemplates(materialType: number, search_word: string, page: number) {
  const request = { page: String(page), page_size: String(PAGE_SIZE), ...(search_word && { search_word }) };
  const isFavorites = materialType === FAVORITE_MATERIAL_TYPE;
  const { data } = await (isFavorites
    ? getMaterialFavoriteListApi(request)
    : getAiTemplateApi({ ...request, material_type: String(materialType) }));
  return {
    // Among the favourites, false is kept for those that the user has just taken out.
    items: isFavorites ? data.list.map((item) => ({ ...item, is_favorite: item.is_favorite || undefined })) : data.list,
    hasMore: readPagination(data).hasMore,
  };
}

const getId = ({ task_type }: TemplateMaterialItem) => task_type;
const isNoFavorite = ({ is_favorite }: TemplateMaterialItem) => is_favorite === false;

/** The templates of a material type. They stay good until the user pulls them down, searches or changes a favourite. */
export function useTemplates(materialType: number, keyword: string, isActive: boolean) {
  const isFavorites = materialType === FAVORITE_MATERIAL_TYPE;
  const isSignedIn = useUserStore(({ userInfo }) => userInfo.ticket !== '');
  const tourist_mode = useTouristModeStore((state) => state.tourist_mode);
  const needsLogin = isFavorites && !isSignedIn && !tourist_mode;
  const isAllowed = isActive && !needsLogin;

  const list = usePagedList({
    queryKey: getTemplatesKey(materialType),
    filter: keyword,
    loadPage: (page) => loadTemplates(materialType, keyword, page),
    getId,
    isGone: isFavorites ? isNoFavorite : undefined,
    isActive: isAllowed,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return { ...list, needsLogin, isFirstLoad: isAllowed && list.status === 'loading' };
}

export type TemplateItems = ReturnType<typeof useTemplates>;

/** The templates in view load anew at once, others as soon as they come into view. */
export const reloadTemplates = () => queryClient.invalidateQueries(ALL_LISTS);

/** The favourites load anew the next time that somebody opens them. */
export const outdateFavorites = () =>
  queryClient.invalidateQueries({ queryKey: getTemplatesKey(FAVORITE_MATERIAL_TYPE), refetchType: 'none' });

/** In all lists, also in that of the favourites, which leaves out what is none any more. */
export const setStar = (task_type: number, is_favorite: boolean) =>
  updateItems<Pick<TemplateMaterialItem, 'task_type' | 'is_favorite'>>(STARRED, (items) =>
    items.map((item) => (item.task_type === task_type ? { ...item, is_favorite } : item)),
  );
