import { type ReactElement, useRef } from 'react';
import { PressableDebounce, type PressableDebounceProps } from '../components/PressableDebounce';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { requireConsent, requireMediaPermission } from './permission/mediaAccess';
import type { MediaPermissionKind } from './permission/mediaPermissions';

type PermissionProps = {
  permission?: MediaPermissionKind;
  /** Also asks, once a day, whether the AI service may process what the user picks. */
  showAuthorizationPrompt?: boolean;
  /** "limited": the user allows access to some files only. */
  onPress?: (result?: 'limited') => void;
};

type RequestPhotoPermissionProps = PermissionProps &
  Omit<PressableDebounceProps, 'onPress'> & {
    /** Replaces the button. The returned element must call `onPress`. */
    renderTrigger?: (trigger: { onPress: () => void }) => ReactElement;
  };

/** Returns a function that requests the permission, and calls `onPress` if it is granted before the unmount. */
function usePermissionRequest({ permission = 'read', showAuthorizationPrompt = false, onPress }: PermissionProps) {
  const abortSignal = useAbortSignal();
  const isRequesting = useRef(false);

  const requestAccess = async (signal: AbortSignal) => {
    try {
      const access = await requireMediaPermission(permission, signal);
      if (access === 'denied' || (showAuthorizationPrompt && !(await requireConsent(signal)))) return 'denied';
      return signal.aborted ? 'denied' : access;
    } catch (error) {
      console.warn('The permission could not be requested', error);
      return 'denied';
    }
  };

  return async () => {
    if (!abortSignal.current || isRequesting.current) return;
    isRequesting.current = true;
    const access = await requestAccess(abortSignal.current);
    isRequesting.current = false;
    if (access === 'granted') onPress?.();
    if (access === 'limited') onPress?.(access);
  };
}

/** A button that only calls `onPress` if the app may access the phone's files. Asks the user if necessary. */
export function RequestPhotoPermission({
  permission,
  showAuthorizationPrompt,
  onPress,
  renderTrigger,
  ...pressableProps
}: RequestPhotoPermissionProps) {
  const press = usePermissionRequest({ permission, showAuthorizationPrompt, onPress });
  return (
    renderTrigger?.({ onPress: press }) ?? (
      <PressableDebounce accessibilityRole="button" {...pressableProps} onPress={press} />
    )
  );
}
