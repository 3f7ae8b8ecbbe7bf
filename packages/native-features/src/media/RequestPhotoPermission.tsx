import { type ReactElement, useRef } from 'react';
import { PressableDebounce, type PressableDebounceProps } from '../components/PressableDebounce';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { requireConsent, requireMediaPermission } from './permission/mediaGate';
import type { MediaPermissionKind } from './permission/mediaPermissions';

type GateProps = {
  permission?: MediaPermissionKind;
  /** Also asks, once a day, whether the AI service may process what the user picks. */
  showAuthorizationPrompt?: boolean;
  /** "limited": the user opened only a part of the media. */
  onPress?: (result?: 'limited') => void;
};

type RequestPhotoPermissionProps = GateProps &
  Omit<PressableDebounceProps, 'onPress'> & {
    /** Draws a control of its own that calls `onPress`. */
    renderTrigger?: (trigger: { onPress: () => void }) => ReactElement;
  };

/** Runs the action once everything it needs is allowed. A control that has gone asks and does nothing more. */
function useMediaGate({ permission = 'read', showAuthorizationPrompt = false, onPress }: GateProps) {
  const visit = useAbortSignal();
  const isAsking = useRef(false);

  const pass = async (signal: AbortSignal) => {
    try {
      const access = await requireMediaPermission(permission, signal);
      if (access === 'refused' || (showAuthorizationPrompt && !(await requireConsent(signal)))) return 'refused';
      return signal.aborted ? 'refused' : access;
    } catch (error) {
      console.warn('The permission could not be asked for', error);
      return 'refused';
    }
  };

  return async () => {
    if (!visit.current || isAsking.current) return;
    isAsking.current = true;
    const access = await pass(visit.current);
    isAsking.current = false;
    if (access === 'granted') onPress?.();
    if (access === 'limited') onPress?.(access);
  };
}

/** Lets a press through only when the user allows what it needs of the phone's photos, videos or sounds. */
export function RequestPhotoPermission({
  permission,
  showAuthorizationPrompt,
  onPress,
  renderTrigger,
  ...touchArea
}: RequestPhotoPermissionProps) {
  const press = useMediaGate({ permission, showAuthorizationPrompt, onPress });
  return (
    renderTrigger?.({ onPress: press }) ?? (
      <PressableDebounce accessibilityRole="button" {...touchArea} onPress={press} />
    )
  );
}
