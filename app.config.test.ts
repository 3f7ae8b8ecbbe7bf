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
