import { router } from 'expo-router';
import { beginInteraction } from './interactions';
import { installOptimizedRouterReplace } from './routerReplace';

const replaceNow = jest.fn();
const FRAME_MS = 20;
const advanceFrame = () => jest.advanceTimersByTimeAsync(FRAME_MS);

beforeAll(() => {
  jest.useFakeTimers();
  installOptimizedRouterReplace();
  installOptimizedRouterReplace();
  // The router does the same on the first render.
  Object.assign(router, { replace: replaceNow });
});
beforeEach(() => replaceNow.mockClear());

it('replaces once, with the last of several targets', async () => {
  router.replace('/a');
  router.replace('/b', { withAnchor: true });
  expect(replaceNow).not.toHaveBeenCalled();
  await advanceFrame();
  expect(replaceNow.mock.calls).toEqual([['/b', { withAnchor: true }]]);
});

it('replaces with the newest target when all running transitions have ended', async () => {
  const endSheet = beginInteraction();
  const endDialog = beginInteraction();
  router.replace('/a');
  await advanceFrame();
  router.replace('/b');
  await advanceFrame();
  endSheet();
  endSheet();
  expect(replaceNow).not.toHaveBeenCalled();
  endDialog();
  expect(replaceNow.mock.calls).toEqual([['/b']]);
});
