import { openKeyValue } from '../keyValue/keyValue';
import { statistics } from './statistics';

it('replaces an id that no request could carry, for good', async () => {
  openKeyValue('statistics').set('uuid', 'f'.repeat(70_000));
  const id = await statistics.uuidString();
  expect(id).toHaveLength(36);
  expect(await statistics.uuidString()).toBe(id);
});
