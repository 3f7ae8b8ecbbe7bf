import { addTimer, removeTimer } from './clock.ts';

// Animations move nothing here, but end after their duration.

const FRAME_MS = 1000 / 60;

type AnimationConfig = { frames?: number[]; toValue?: number; iterations?: number };
type OnEnd = (result: { finished: boolean; value?: number }) => void;

const running = new Map<number, { timer: number; onEnd: OnEnd }>();

function finish(id: number, finished: boolean, value?: number) {
  const animation = running.get(id);
  if (!animation) return;
  running.delete(id);
  removeTimer(animation.timer);
  animation.onEnd({ finished, value });
}

export const NativeAnimated = {
  startAnimatingNode(
    id: number,
    _node: number,
    { frames = [], toValue, iterations = 1 }: AnimationConfig,
    onEnd: OnEnd,
  ) {
    const isEndless = iterations < 0;
    const timer = isEndless ? 0 : addTimer(() => finish(id, true, toValue), frames.length * iterations * FRAME_MS);
    running.set(id, { timer, onEnd });
  },
  stopAnimation: (id: number) => finish(id, false),
};

/** A native module whose `create…` functions return an empty object. All other functions do nothing. */
const createEmptyModule = () =>
  new Proxy({ getStaticFeatureFlag: () => false } as Record<string | symbol, unknown>, {
    get(target, name) {
      target[name] ??= () => (String(name).startsWith('create') ? {} : undefined);
      return target[name];
    },
  });

Object.assign(globalThis, { __workletsModuleProxy: createEmptyModule(), __reanimatedModuleProxy: createEmptyModule() });
