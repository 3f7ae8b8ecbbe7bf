import { localValues } from './localValues';
import { readSettings } from './settings';

it('keeps the local value of each entry that a build does not set', () => {
  const online = { api: 'https://api.test' };
  const settings = readSettings(JSON.stringify({ hosts: { online }, trustedH5Hosts: ['h5.test'] }));
  expect(settings).toEqual({
    ...localValues,
    serviceOrigin: expect.any(String),
    hosts: { ...localValues.hosts, online: { ...localValues.hosts.online, ...online } },
    trustedH5Hosts: ['h5.test'],
  });
});
