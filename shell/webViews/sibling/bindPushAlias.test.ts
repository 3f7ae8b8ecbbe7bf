import { push } from 'platform/src/push/push';
import { bindPushAlias } from './bindPushAlias';

it('binds each user once, even if one id is the start of another', () => {
  const setAlias = jest.spyOn(push, 'setAlias').mockImplementation(() => {});
  for (const uid of ['123', '123', '', '12', '12', 'a-7']) bindPushAlias(uid);
  expect(setAlias.mock.calls.map(([, uid]) => uid)).toEqual(['123', '12', 'a-7']);
  expect(String(setAlias.mock.calls[0]?.[0])).toMatch(/^123\d{7}$/);
});
