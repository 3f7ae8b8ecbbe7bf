import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { useAnimatedValue } from '../useAnimatedValue';
import { pullDistance } from './pullDistance';

/** The rest thresholds end a spring once nobody sees it move, so that the refresh starts early. */
const SPRING_CONFIG = {
  damping: 15,
  stiffness: 150,
  mass: 0.5,
  restDisplacementThreshold: 0.5,
  restSpeedThreshold: 5,
  useNativeDriver: true,
};
const QUICK_STIFFNESS = 200;

export type RefreshRequest = {
  /** The caller's own flag. The list rests below the loading picture as long as it is true. */
  refreshing: boolean;
  /** Sets `refreshing` at once if a refresh takes place; otherwise the list springs back. */
  onRefresh: () => unknown;
  enabled: boolean;
};

export function usePullToRefresh(request: RefreshRequest, refreshThreshold: number) {
  const { refreshing, enabled } = request;
  const distance = useAnimatedValue(0);
  const reached = useRef(0);
  const [isPulling, setPulling] = useState(false);
  const [isAtTop, setAtTop] = useState(true);
  const [requests, setRequests] = useState(0);

  const latest = useRef(request);
  useLayoutEffect(() => {
    latest.current = request;
  });

  const wasRefreshing = useRef(false);
  useEffect(() => {
    if (refreshing || wasRefreshing.current) {
      setPulling(refreshing);
      Animated.spring(distance, { ...SPRING_CONFIG, toValue: refreshing ? refreshThreshold : 0 }).start();
    }
    wasRefreshing.current = refreshing;
  }, [refreshing, refreshThreshold, distance]);

  // A request and the flag that answers it are drawn together: without the flag, no refresh takes place.
  useEffect(() => {
    if (requests === 0 || latest.current.refreshing) return;
    setPulling(false);
    Animated.spring(distance, { ...SPRING_CONFIG, toValue: 0 }).start();
  }, [requests, distance]);

  useEffect(() => () => distance.stopAnimation(), [distance]);

  function requestRefresh() {
    const now = latest.current;
    if (now.refreshing) return;
    if (now.enabled) now.onRefresh();
    setRequests((count) => count + 1);
  }

  function openAndRefresh() {
    setPulling(true);
    Animated.spring(distance, { ...SPRING_CONFIG, toValue: refreshThreshold }).start(({ finished }) => {
      if (finished) requestRefresh();
    });
  }

  function pull(travel: number) {
    reached.current = pullDistance(travel, refreshThreshold);
    distance.setValue(reached.current);
    if (reached.current > rpx(3)) setPulling(true);
  }

  function release() {
    const isFarEnough = isAtTop && reached.current >= refreshThreshold;
    reached.current = 0;
    if (refreshing) return;
    if (isFarEnough) return openAndRefresh();
    const stiffness = isAtTop ? SPRING_CONFIG.stiffness : QUICK_STIFFNESS;
    Animated.spring(distance, { ...SPRING_CONFIG, stiffness, toValue: 0 }).start(({ finished }) => {
      if (finished) setPulling(false);
    });
  }

  return {
    distance,
    isBandShown: refreshing || isPulling,
    canPull: enabled && isAtTop && !refreshing,
    pull,
    release,
    openAndRefresh,
    setAtTop,
  };
}
