import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent, PanResponder, useWindowDimensions } from 'react-native';
import { beginInteraction } from '../../core/navigation/interactions';
import { rpx } from '../../core/theme/rpx';
import { useAnimatedValue } from '../useAnimatedValue';
import { CLOSED, chooseSnapIndex, type SnapPoint, toHeight } from './snapPoints';

const ENTER = { duration: 300, easing: Easing.bezier(0, 0, 0.2, 1), useNativeDriver: true };
const LEAVE = { duration: 250, easing: Easing.bezier(0.4, 0, 1, 1), useNativeDriver: true };

/** The strip along the top edge by which a sheet can be dragged, whatever it draws there. */
const GRIP = rpx(100);
const DRAG_START = 4;

export type SheetMotionHandle = { slideOut: () => void };

export type SheetMotion = {
  /** Starts the way out before `isOpen` has turned false. */
  ref?: Ref<SheetMotionHandle>;
  /** Turning false slides the sheet away. */
  isOpen: boolean;
  /** Lowest first. Without any, the sheet rests at its full height. */
  snapPoints?: readonly SnapPoint[];
  /** The snap point at which the sheet opens. */
  initialIndex?: number;
  canDragClosed: boolean;
  /** Otherwise only the top edge moves the sheet. */
  dragsByContent?: boolean;
  keyboardHeight: number;
  /** The user dragged the sheet out: time to turn `isOpen` off. */
  onDragClosed: () => void;
  /** The sheet came to rest at another snap point, or at -1 when it has gone. */
  onIndexChange: (index: number) => void;
};

/**
 * Moves a panel that lies at the bottom edge. The panel has its full height from the start and is only shifted
 * down, so a phone can slide it without asking JavaScript or laying anything out.
 */
export function useSheetMotion(motion: SheetMotion) {
  const { ref, isOpen, snapPoints, initialIndex = 0, keyboardHeight } = motion;
  const window = useWindowDimensions();
  const offset = useAnimatedValue(window.height);
  const [panel, setPanel] = useState<{ top: number; height: number } | null>(null);
  const [index, setIndex] = useState(initialIndex);
  const [isDragged, setDragged] = useState(false);
  /** Where the sheet slides to; null while it rests or follows a finger. */
  const heading = useRef<number | null>(null);
  /** Where the finger took hold of it. */
  const heldOffset = useRef<number | null>(null);
  const reported = useRef(CLOSED);

  const wantedHeights = snapPoints?.map((point) => toHeight(point, window.height));
  const fullHeight = panel?.height ?? wantedHeights?.at(-1) ?? window.height;
  const heights = wantedHeights?.map((height) => Math.min(height, fullHeight)) ?? [fullHeight];
  const getOffset = (at: number) => fullHeight - (heights[at] ?? fullHeight);
  const restingOffset = getOffset(index);

  function settle(next: number) {
    heading.current = null;
    setDragged(false);
    if (next !== CLOSED) setIndex(next);
    if (next !== CLOSED && next === reported.current) return;
    reported.current = next;
    latest.current.onIndexChange(next);
  }

  function slideTo(next: number) {
    if (heading.current === next) return;
    heading.current = next;
    const end = beginInteraction();
    const animation =
      next === CLOSED ? { ...LEAVE, toValue: fullHeight + keyboardHeight } : { ...ENTER, toValue: getOffset(next) };
    Animated.timing(offset, animation).start(({ finished }) => {
      end();
      if (finished) settle(next);
    });
  }

  // Gestures and animations outlive the render that started them.
  const now = { ...motion, panel, heights, fullHeight, index, getOffset, slideTo };
  const latest = useRef(now);
  useLayoutEffect(() => {
    latest.current = now;
  });

  const isLaidOut = panel !== null;
  useImperativeHandle(ref, () => ({
    slideOut() {
      if (isLaidOut) slideTo(CLOSED);
    },
  }));
  useLayoutEffect(() => {
    if (isLaidOut) latest.current.slideTo(isOpen ? initialIndex : CLOSED);
  }, [isLaidOut, isOpen, initialIndex]);
  useEffect(() => () => offset.stopAnimation(), [offset]);

  // A phone that is turned or unfolded changes the heights under a sheet at rest.
  useEffect(() => {
    if (heading.current === null && reported.current !== CLOSED) offset.setValue(restingOffset);
  }, [offset, restingOffset]);

  const [{ panHandlers }] = useState(() => {
    function letGo(dy: number, velocity: number) {
      const { heights, canDragClosed, fullHeight, ...sheet } = latest.current;
      if (heading.current === CLOSED) return;
      const shownHeight = fullHeight - (heldOffset.current ?? sheet.getOffset(sheet.index)) - dy;
      const next = chooseSnapIndex({ heights, shownHeight, velocity, canClose: canDragClosed });
      if (next === CLOSED) sheet.onDragClosed();
      else sheet.slideTo(next);
    }
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy, moveY }) => {
        const { panel, heights, canDragClosed, ...sheet } = latest.current;
        const isMovable = canDragClosed || heights.length > 1;
        if (!panel || heading.current === CLOSED || !isMovable) return false;
        if (Math.abs(dy) < DRAG_START || Math.abs(dy) < Math.abs(dx)) return false;
        const edge = panel.top + sheet.getOffset(heading.current ?? sheet.index);
        return sheet.dragsByContent || moveY - dy < edge + GRIP;
      },
      onPanResponderGrant: () => {
        setDragged(true);
        heading.current = null;
        heldOffset.current = null;
        // A phone tells a moment later where it stopped the sheet.
        offset.stopAnimation((value) => {
          heldOffset.current = value;
        });
      },
      onPanResponderMove: (_event, { dy }) => {
        const { heights, fullHeight, canDragClosed } = latest.current;
        if (heading.current === CLOSED || heldOffset.current === null) return;
        const lowest = canDragClosed ? fullHeight : fullHeight - (heights[0] ?? 0);
        offset.setValue(Math.min(Math.max(heldOffset.current + dy, 0), lowest));
      },
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: (_event, { dy, vy }) => letGo(dy, vy),
      onPanResponderTerminate: (_event, { dy }) => letGo(dy, 0),
    });
  });

  return {
    panHandlers,
    translateY: offset,
    /** 0 while closed, 1 from the lowest snap point on. */
    openness: offset.interpolate({ inputRange: [getOffset(0), fullHeight], outputRange: [1, 0], extrapolate: 'clamp' }),
    /** Absent: as high as the content. */
    panelHeight: wantedHeights?.at(-1),
    /** The part of the panel below the edge. Content keeps out of it, so that a list can be scrolled to its end. */
    hiddenHeight: isDragged ? 0 : restingOffset,
    onPanelLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      // A page that is covered by another one hides its sheet, which then has no height.
      if (layout.height === 0) return;
      if (!panel) offset.setValue(layout.height);
      setPanel({ top: layout.y, height: layout.height });
    },
  };
}
