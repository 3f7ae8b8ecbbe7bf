import { abortable } from './abortable';

const neverEnding = () => new Promise<void>(() => {});

it('ends the wait for a transfer that does not answer to its cancelling', async () => {
  const visit = new AbortController();
  const transfer = abortable(neverEnding, visit.signal);
  visit.abort();
  await expect(transfer).rejects.toMatchObject({ name: 'AbortError' });
});

it('does not begin a transfer that is cancelled already', async () => {
  const visit = new AbortController();
  visit.abort();
  const transfer = jest.fn(neverEnding);
  await expect(abortable(transfer, visit.signal)).rejects.toMatchObject({ name: 'AbortError' });
  expect(transfer).not.toHaveBeenCalled();
});
