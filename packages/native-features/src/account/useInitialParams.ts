import { useState } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { useUserStore } from './userStore';

/** The `key` of a form. It changes when another user signs in, which clears the form. Initially 0. */
export function useFormKey() {
  const passid = useUserStore(({ userInfo }) => userInfo.passid);
  const [latest, setLatest] = useState({ passid, formKey: 0 });
  // The form of a guest who signs in is not cleared.
  if (passid > 0 && passid !== latest.passid)
    setLatest({ passid, formKey: latest.passid > 0 ? latest.formKey + 1 : latest.formKey });
  return latest.formKey;
}

/**
 * The page's parameters as the initial values of a form. Empty once another user signs in. The `key` resets the form for
 * another user, and when a link opens the same page with other parameters.
 */
export function useInitialParams<Name extends string>() {
  const params = useRouteParams<Name>();
  const formKey = useFormKey();
  const initialParams: typeof params = formKey === 0 ? params : {};
  return { initialParams, key: JSON.stringify([formKey, initialParams]) };
}
