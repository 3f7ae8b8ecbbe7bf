import fs from 'node:fs';

const read = (env: Record<string, string>) => {
  jest.resetModules();
  jest.replaceProperty(process, 'env', { ...process.env, UPDATES_URL: '', UPDATES_CERTIFICATE: '', ...env });
  return require('./app.config').default.updates;
};
afterEach(() => jest.restoreAllMocks());

it('takes code from nowhere unless the build names an address', () => {
  expect(read({})).toEqual({ enabled: false });
});

it('refuses an update address without a certificate', () => {
  expect(() => read({ UPDATES_URL: 'https://updates.test' })).toThrow('UPDATES_CERTIFICATE');
  expect(read({ UPDATES_URL: 'https://updates.test', UPDATES_CERTIFICATE: 'main.pem' })).toMatchObject({
    url: 'https://updates.test',
    codeSigningCertificate: 'main.pem',
  });
});

it('makes no Android project in which web pages can listen and film', async () => {
  const change = {
    modRequest: { projectRoot: __dirname, nextMod: (next: object) => next },
    modResults: { manifest: { queries: [] } },
  };
  const { manifest: makeProject } = require('./app.config').default.mods.android;
  await makeProject(change);

  const readFile = fs.readFileSync;
  const library = 'void onPermissionRequest(PermissionRequest request) { request.grant(permissions); }';
  jest
    .spyOn(fs, 'readFileSync')
    .mockImplementation((...file) => (String(file[0]).endsWith('.java') ? library : readFile(...file)));
  await expect(makeProject(change)).rejects.toThrow('listen and film');
});
