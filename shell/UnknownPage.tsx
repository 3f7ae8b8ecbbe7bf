import { goBackOrHome } from 'native-features/src/components/Header';
import { useEffect } from 'react';

/** Opens for unknown paths, and returns to the previous page at once. */
export function UnknownPage() {
  useEffect(goBackOrHome, []);
  return null;
}
