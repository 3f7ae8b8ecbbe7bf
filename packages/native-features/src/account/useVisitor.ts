import { useState } from 'react';
import { useUserStore } from './userStore';

/**
 * Changes when somebody else has signed in. As the `key` of a form it gives them an empty one. 0: whoever opened the
 * page, and may have what it was opened with.
 */
export function useVisitor() {
  const passid = useUserStore(({ userInfo }) => userInfo.passid);
  const [latest, setLatest] = useState({ passid, visitor: 0 });
  // A guest who signs in keeps what they have entered.
  if (passid > 0 && passid !== latest.passid)
    setLatest({ passid, visitor: latest.passid > 0 ? latest.visitor + 1 : latest.visitor });
  return latest.visitor;
}
