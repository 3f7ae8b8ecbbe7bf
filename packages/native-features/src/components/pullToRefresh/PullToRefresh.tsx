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
import { type RefreshRequest, usePullToRefresh } from './usePullToRefresh';

const INDICATOR_SIZE = 70;
const SCROLL_TOP_TOLERANCE = 5;

type PullToRefreshProps = Omit<RefreshRequest, 'enabled'> & {
  enabled?: boolean;
  /** A scrolling list. One of an own making has to hand `onScroll` on to what scrolls in it. */
  children: ReactNode;
};

/** The list with its own ways to be pulled switched off, telling whether it stands at its top. */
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

/** Lets a list be pulled down at its top to load it anew. */
export function PullToRefresh({ refreshing, onRefresh, enabled = true, children }: PullToRefreshProps) {
  const threshold = rpx(INDICATOR_SIZE) + rpx(40);
  const { distance, isBandShown, canPull, pull, release, openAndRefresh, setAtTop } = usePullToRefresh(
    { refreshing, onRefresh, enabled },
    threshold,
  );

  return (
    <PullArea canPull={canPull} onPull={pull} onRelease={release} onQuickPull={openAndRefresh} style={styles.area}>
      <Animated.View style={[styles.fill, { transform: [{ translateY: distance }] }]}>
        {isBandShown ? (
          <Animated.View
            pointerEvents="none"
            style={[
              styles.band,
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
  // The band above the list must not cover what stands above this area.
  area: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: rpx(20),
  },
});
