/*
 * Replays reported texts as late values, then a change from outside, then a text over the length
 * limit.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSyncedText } from './useSyncedText';

it('does not show reported texts again when they return late', async () => {
  const showText = jest.fn();
  const onChange = jest.fn();
  const { result, rerender } = await renderHook(
    ({ value }: { value: string }) => useSyncedText(value, onChange, showText),
    { initialProps: { value: '旧' } },
  );
  expect(showText).toHaveBeenLastCalledWith('旧');
  await act(async () => {
    for (const text of ['旧a', '旧ab', '旧abc']) result.current.report(text);
  });
  // '旧ab' never returns, as when renders are merged. '旧a' returns while the field already holds
  // '旧abc' and must not overwrite it, so the single call is the initial '旧'.
  for (const value of ['旧a', '旧abc']) await rerender({ value });
  expect(showText).toHaveBeenCalledTimes(1);

  // After the last reported text has returned, an earlier one is a change from outside.
  await rerender({ value: '旧a' });
  expect(showText).toHaveBeenLastCalledWith('旧a');
  result.current.report('x'.repeat(50_001));
  expect(onChange).toHaveBeenLastCalledWith('x'.repeat(50_000));
});
