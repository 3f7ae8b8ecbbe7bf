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
/** The query keys of all lists that show which templates are favorites start with this. */
export const FAVORITE_LISTS_KEY = ['starred'];
const TEMPLATE_LISTS = { queryKey: [...FAVORITE_LISTS_KEY, 'templates'] };

export const getTemplatesKey = (materialType: number) => [...TEMPLATE_LISTS.queryKey, materialType];

async function loadTemplates(materialType: number, search_word: string, page: number) {
  const request = { page: String(page), page_size: String(PAGE_SIZE), ...(search_word && { search_word }) };
  const isFavorites = materialType === FAVORITE_MATERIAL_TYPE;
  const { data } = await (isFavorites
    ? getMaterialFavoriteListApi(request)
    : getAiTemplateApi({ ...request, material_type: String(materialType) }));
  return {
    // Drops `false` from the list of favorites, where it marks templates that the user has just removed.
    items: isFavorites ? data.list.map((item) => ({ ...item, is_favorite: item.is_favorite || undefined })) : data.list,
    hasMore: readPagination(data).hasMore,
  };
}

const getId = ({ task_type }: TemplateMaterialItem) => task_type;
const isRemovedFavorite = ({ is_favorite }: TemplateMaterialItem) => is_favorite === false;

/** The templates of a material type. Cached until the user pulls to refresh, searches or changes a favorite. */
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
    isRemoved: isFavorites ? isRemovedFavorite : undefined,
    isActive: isAllowed,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return { ...list, needsLogin, isFirstLoad: isAllowed && list.status === 'loading' };
}

export type TemplateItems = ReturnType<typeof useTemplates>;

/** Reloads the visible list at once, and all others when they next come into view. */
export const reloadTemplates = () => queryClient.invalidateQueries(TEMPLATE_LISTS);

/** The list of favorites reloads when it next comes into view. */
export const invalidateFavorites = () =>
  queryClient.invalidateQueries({ queryKey: getTemplatesKey(FAVORITE_MATERIAL_TYPE), refetchType: 'none' });

/** Updates all lists, without waiting for the service. */
export const setFavorite = (task_type: number, is_favorite: boolean) =>
  updateItems<Pick<TemplateMaterialItem, 'task_type' | 'is_favorite'>>(FAVORITE_LISTS_KEY, (items) =>
    items.map((item) => (item.task_type === task_type ? { ...item, is_favorite } : item)),
  );
