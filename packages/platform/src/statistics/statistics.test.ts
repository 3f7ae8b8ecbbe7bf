import { openKeyValue } from '../keyValue/keyValue';
import { statistics } from './statistics';

it('permanently replaces a saved id that is too long', async () => {
  openKeyValue('statistics').set('uuid', 'f'.repeat(70_000));
  const id = await statistics.uuidString();
  expect(id).toHaveLength(36);
  expect(await statistics.uuidString()).toBe(id);
});
