import { PullArea } from 'platform/src/pull/PullArea';
import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  StyleSheet,
} from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { RefreshIndicator } from './RefreshIndicator';
import { type RefreshOptions, usePullToRefresh } from './usePullToRefresh';

const INDICATOR_SIZE = 70;
const SCROLL_TOP_TOLERANCE = 5;

type PullToRefreshProps = Omit<RefreshOptions, 'enabled'> & {
  enabled?: boolean;
  /** A scrolling list. Custom components must pass `onScroll` to their scroll view. */
  children: ReactNode;
};

/** Reports whether the list is scrolled to its top, and turns off the list's own refresh and overscroll. */
function watchTop(list: ReactElement<ScrollViewProps>, setAtTop: (isAtTop: boolean) => void) {
  return cloneElement(list, {
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      setAtTop((event.nativeEvent.contentOffset?.y ?? 0) <= SCROLL_TOP_TOLERANCE);
      list.props.onScroll?.(event);
    },
    scrollEventThrottle: 16,
    refreshControl: undefined,
    overScrollMode: 'never',
    bounces: false,
  });
}

/** Reloads a list when the user pulls it down at its top. */
export function PullToRefresh({ refreshing, onRefresh, enabled = true, children }: PullToRefreshProps) {
  const threshold = rpx(INDICATOR_SIZE) + rpx(40);
  const { distance, isIndicatorVisible, canPull, pull, release, startRefresh, setAtTop } = usePullToRefresh(
    { refreshing, onRefresh, enabled },
    threshold,
  );

  return (
    <PullArea canPull={canPull} onPull={pull} onRelease={release} onQuickPull={startRefresh} style={styles.area}>
      <Animated.View style={[styles.fill, { transform: [{ translateY: distance }] }]}>
        {isIndicatorVisible ? (
          <Animated.View
            pointerEvents="none"
            style={[
              styles.indicator,
              {
                top: -threshold,
                height: threshold,
                opacity: distance.interpolate({
                  inputRange: [0, 0.3 * threshold],
                  outputRange: [0, 1],
                  extrapolate: 'clamp',
                }),
                transform: [
                  {
                    scale: distance.interpolate({
                      inputRange: [0, threshold],
                      outputRange: [0.5, 1],
                      extrapolate: 'clamp',
                    }),
                  },
                ],
              },
            ]}
          >
            <RefreshIndicator size={rpx(INDICATOR_SIZE)} />
          </Animated.View>
        ) : null}
        {Children.map(children, (child) =>
          isValidElement<ScrollViewProps>(child) ? watchTop(child, setAtTop) : child,
        )}
      </Animated.View>
    </PullArea>
  );
}

const styles = StyleSheet.create({
  // Clips the indicator, which would cover the content above this area.
  area: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  indicator: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: rpx(20),
  },
});
