import { abortable } from './abortable';

const neverEnd = () => new Promise<void>(() => {});

it('rejects on abort even if the transfer ignores the signal', async () => {
  const abortController = new AbortController();
  const transfer = abortable(neverEnd, abortController.signal);
  abortController.abort();
  await expect(transfer).rejects.toMatchObject({ name: 'AbortError' });
});

it('does not start the transfer if the signal is already aborted', async () => {
  const abortController = new AbortController();
  abortController.abort();
  const transfer = jest.fn(neverEnd);
  await expect(abortable(transfer, abortController.signal)).rejects.toMatchObject({ name: 'AbortError' });
  expect(transfer).not.toHaveBeenCalled();
});
