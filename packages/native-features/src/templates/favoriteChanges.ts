import { isFavoriteMaterialType, type TemplateMaterialItem } from '../core/api/templateApi';

type Items = readonly TemplateMaterialItem[];

/** The tab of favourites lets go of a template that is none any more. */
export function changeFavorite(items: Items, materialType: number, taskType: number, isFavorite: boolean): Items {
  if (isFavoriteMaterialType(materialType) && !isFavorite)
    return items.filter(({ task_type }) => task_type !== taskType);
  return items.map((item) => (item.task_type === taskType ? { ...item, is_favorite: isFavorite } : item));
}

/** Takes back this one change. Whatever else has happened to the list since stays. */
export function undoFavoriteChange(items: Items, before: Items, taskType: number): Items {
  const isMeant = ({ task_type }: TemplateMaterialItem) => task_type === taskType;
  const was = before.find(isMeant);
  if (!was) return items;
  if (items.some(isMeant))
    return items.map((item) => (isMeant(item) ? { ...item, is_favorite: was.is_favorite } : item));
  const place = before.indexOf(was);
  return [...items.slice(0, place), was, ...items.slice(place)];
}
