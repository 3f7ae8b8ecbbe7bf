import { useLayoutEffect, useRef, useState } from 'react';
import { PanResponder } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { classifyTouch, type Movement, type PullTouch } from './pullTouch';

function createPullResponder(getProps: () => PullAreaProps) {
  let touch: PullTouch = 'other';
  let movementBeforeGrant: Movement = { dx: 0, dy: 0 };

  const isPull = (movement: Movement) => {
    touch = classifyTouch(touch, movement, getProps().canPull);
    return touch === 'pull';
  };
  const endTouch = () => {
    if (touch === 'pull') getProps().onRelease();
    touch = 'other';
  };

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: (_, { numberActiveTouches }) => {
      if (numberActiveTouches === 1) touch = 'undecided';
      return false;
    },
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => {
      movementBeforeGrant = { dx, dy };
      return isPull(movementBeforeGrant);
    },
    onPanResponderGrant: () => getProps().onPull(movementBeforeGrant.dy),
    // After the grant React Native counts `dx` and `dy` from 0 again.
    onPanResponderMove: (_, { dx, dy }) => {
      if (touch !== 'pull') return;
      const movement = { dx: movementBeforeGrant.dx + dx, dy: movementBeforeGrant.dy + dy };
      if (isPull(movement)) getProps().onPull(movement.dy);
      else getProps().onRelease();
    },
    onPanResponderRelease: endTouch,
    onPanResponderTerminate: endTouch,
    onPanResponderTerminationRequest: () => false,
  });
  const ignoreTouch = () => {
    touch = 'other';
  };
  return { panHandlers, isPull, ignoreTouch };
}

/** Takes over a touch from the list, and from pressed items in it, as soon as the touch is a pull. */
export function usePullResponder(props: PullAreaProps) {
  const latestProps = useRef(props);
  useLayoutEffect(() => {
    latestProps.current = props;
  });
  return useState(() => createPullResponder(() => latestProps.current))[0];
}
