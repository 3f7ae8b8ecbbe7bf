import { useState } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { useUserStore } from './userStore';

/** The `key` of a form: somebody else who signs in finds an empty one. 0: whoever opened the page. */
export function useFormKey() {
  const passid = useUserStore(({ userInfo }) => userInfo.passid);
  const [latest, setLatest] = useState({ passid, owner: 0 });
  // A guest who signs in keeps what they have entered.
  if (passid > 0 && passid !== latest.passid)
    setLatest({ passid, owner: latest.passid > 0 ? latest.owner + 1 : latest.owner });
  return latest.owner;
}

/**
 * What a form starts with: the page's parameters, for whoever opened the page and for nobody else. With the `key` the
 * form begins anew for another user, and when a link leads to the open page with something else.
 */
export function useInitialParams<Name extends string>() {
  const params = useRouteParams<Name>();
  const owner = useFormKey();
  const start: typeof params = owner === 0 ? params : {};
  return { start, key: JSON.stringify([owner, start]) };
}
