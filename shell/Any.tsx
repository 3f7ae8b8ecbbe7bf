import { goBackOrHome } from 'native-features/src/components/Header';
import { useEffect } from 'react';

/** Stands for every address without a page: it leaves at once, back to where the user was. */
export function Any() {
  useEffect(goBackOrHome, []);
  return null;
}
