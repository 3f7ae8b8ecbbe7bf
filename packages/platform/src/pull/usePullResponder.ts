import { useLayoutEffect, useRef, useState } from 'react';
import { PanResponder } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { nextPullTouch, type PullTouch, type Travel } from './pullTouch';

function createPullResponder(area: () => PullAreaProps) {
  let touch: PullTouch = 'other';
  let taken: Travel = { dx: 0, dy: 0 };

  const isPull = (travel: Travel) => {
    touch = nextPullTouch(touch, travel, area().canPull);
    return touch === 'pull';
  };
  const end = () => {
    if (touch === 'pull') area().onRelease();
    touch = 'other';
  };

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponderCapture: (_, { numberActiveTouches }) => {
      if (numberActiveTouches === 1) touch = 'open';
      return false;
    },
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => {
      taken = { dx, dy };
      return isPull(taken);
    },
    onPanResponderGrant: () => area().onPull(taken.dy),
    // From here on the gesture counts from where it was taken.
    onPanResponderMove: (_, { dx, dy }) => {
      if (touch !== 'pull') return;
      const travel = { dx: taken.dx + dx, dy: taken.dy + dy };
      if (isPull(travel)) area().onPull(travel.dy);
      else area().onRelease();
    },
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
    onPanResponderTerminationRequest: () => false,
  });
  const giveUp = () => {
    touch = 'other';
  };
  return { panHandlers, isPull, giveUp };
}

/** Takes a touch away from the list, and from what was pressed in it, as soon as it turns out to be a pull. */
export function usePullResponder(area: PullAreaProps) {
  const latest = useRef(area);
  useLayoutEffect(() => {
    latest.current = area;
  });
  return useState(() => createPullResponder(() => latest.current))[0];
}
