import { FAVORITE_MATERIAL_TYPE, type TemplateMaterialItem } from '../core/api/templateApi';
import { changeFavorite, undoFavoriteChange } from './favoriteChanges';

const template = (task_type: number, is_favorite: boolean): TemplateMaterialItem => ({
  ...{ task_type, is_favorite, material_title: '', material_cover: '', material_url: '' },
});
const ALL_TAB = 0;
const [cat, dog, fish] = [template(1, true), template(2, true), template(3, false)];

it.each([
  ['fills the star', ALL_TAB, 3, true, [cat, dog, template(3, true)]],
  ['empties the star', ALL_TAB, 2, false, [cat, template(2, false), fish]],
  ['takes the card from the favourites', FAVORITE_MATERIAL_TYPE, 1, false, [dog, fish]],
])('a press %s, and a refusal undoes that alone', (_case, tab, taskType, isFavorite, expected) => {
  const before = [cat, dog, fish];
  const changed = changeFavorite(before, tab, taskType, isFavorite);
  expect(changed).toEqual(expected);
  const later = template(4, false);
  expect(undoFavoriteChange([...changed, later], before, taskType)).toEqual([...before, later]);
});
