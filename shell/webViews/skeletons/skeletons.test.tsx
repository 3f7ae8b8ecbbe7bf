import { act, render, screen } from '@testing-library/react-native';
import { App } from '@/test/app';
import { skeletonManager } from './skeletonManager';
import { getSkeleton } from './skeletons';

const show = (pageType: string) => act(async () => skeletonManager.show(getSkeleton(pageType)));
const wait = (ms: number) => act(async () => jest.advanceTimersByTimeAsync(ms));

it('shows one skeleton at a time, with a back button after two seconds', async () => {
  jest.useFakeTimers();
  await render(<App />);
  await show('video');
  await wait(1500);
  await show('list');
  expect(screen.getAllByTestId('skeleton')).toHaveLength(1);
  await wait(1999);
  expect(screen.queryByLabelText('返回')).toBeNull();
  await wait(1);
  expect(screen.getByLabelText('返回')).toBeVisible();

  await act(async () => skeletonManager.hide());
  expect(screen.queryByTestId('skeleton')).toBeNull();
  await wait(20);
  expect(jest.getTimerCount()).toBe(0);
});
