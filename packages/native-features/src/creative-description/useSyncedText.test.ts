import { act, renderHook } from '@testing-library/react-native';
import { useSyncedText } from './useSyncedText';

it('shows only texts that the field did not report itself, however late those come back', async () => {
  const showAnew = jest.fn();
  const onChange = jest.fn();
  const { result, rerender } = await renderHook(
    ({ value }: { value: string }) => useSyncedText(value, onChange, showAnew),
    { initialProps: { value: '旧' } },
  );
  expect(showAnew).toHaveBeenLastCalledWith('旧');
  await act(async () => {
    for (const text of ['旧a', '旧ab', '旧abc']) result.current.report(text);
  });
  for (const value of ['旧a', '旧abc']) await rerender({ value });
  expect(showAnew).toHaveBeenCalledTimes(1);

  // Once all has come back, an earlier text is a new one.
  await rerender({ value: '旧a' });
  expect(showAnew).toHaveBeenLastCalledWith('旧a');
  result.current.report('x'.repeat(50_001));
  expect(onChange).toHaveBeenLastCalledWith('x'.repeat(50_000));
});
