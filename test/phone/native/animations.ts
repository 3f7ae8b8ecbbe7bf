import { addTimer, removeTimer } from './clock.ts';

// Nothing moves here, but what would be on its way arrives in time.

const FRAME_MS = 1000 / 60;

type Movement = { frames?: number[]; toValue?: number; iterations?: number };
type End = (result: { finished: boolean; value?: number }) => void;

const running = new Map<number, { timer: number; end: End }>();

function finish(id: number, finished: boolean, value?: number) {
  const animation = running.get(id);
  if (!animation) return;
  running.delete(id);
  removeTimer(animation.timer);
  animation.end({ finished, value });
}

export const NativeAnimated = {
  startAnimatingNode(id: number, _node: number, { frames = [], toValue, iterations = 1 }: Movement, end: End) {
    const isEndless = iterations < 0;
    const timer = isEndless ? 0 : addTimer(() => finish(id, true, toValue), frames.length * iterations * FRAME_MS);
    running.set(id, { timer, end });
  },
  stopAnimation: (id: number) => finish(id, false),
};

/** The libraries that move things by themselves get a handle for whatever they make, and no answer to all else. */
const takeAll = () =>
  new Proxy({ getStaticFeatureFlag: () => false } as Record<string | symbol, unknown>, {
    get(target, name) {
      target[name] ??= () => (String(name).startsWith('create') ? {} : undefined);
      return target[name];
    },
  });

Object.assign(globalThis, { __workletsModuleProxy: takeAll(), __reanimatedModuleProxy: takeAll() });
