import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

const readUpdates = (env: Record<string, string>) => {
  jest.resetModules();
  jest.replaceProperty(process, 'env', { ...process.env, UPDATES_URL: '', UPDATES_CERTIFICATE: '', ...env });
  return require('./app.config').default.updates;
};
afterEach(() => jest.restoreAllMocks());

it('disables updates if the build has no update URL', () => {
  expect(readUpdates({})).toEqual({ enabled: false });
});

it('rejects an update URL without a certificate', () => {
  expect(() => readUpdates({ UPDATES_URL: 'https://updates.test' })).toThrow('UPDATES_CERTIFICATE');
});

it.each([
  ['relative', 'keys/main.pem'],
  ['absolute', path.resolve('keys/main.pem')],
])('accepts the %s path of a certificate', (_case, certificate) => {
  expect(readUpdates({ UPDATES_URL: 'https://updates.test', UPDATES_CERTIFICATE: certificate })).toMatchObject({
    url: 'https://updates.test',
    codeSigningCertificate: path.join('keys', 'main.pem'),
  });
});

it('adds the changes that must not restart the Android app to those of the project template', async () => {
  const activity = { $: { 'android:name': '.MainActivity', 'android:configChanges': 'screenSize' } };
  const modResults = { manifest: { queries: [], application: [{ $: {}, activity: [activity] }] } };
  await require('./app.config').default.mods.android.manifest({ modRequest: { nextMod: Object }, modResults });
  const changes = activity.$['android:configChanges'].split('|');
  expect(changes).toEqual(expect.arrayContaining(['screenSize', 'density', 'fontScale']));
});

it('makes Android builds deny recording to web pages', async () => {
  const modResults = { contents: 'apply plugin: "com.facebook.react.rootproject"' };
  const { projectBuildGradle } = require('./app.config').default.mods.android;
  await projectBuildGradle({ modRequest: { nextMod: (change: object) => change }, modResults });
  const [script = ''] = modResults.contents.match(/scripts\/.*\.mjs/) ?? [];

  const library = mkdtempSync(path.join(tmpdir(), 'web-view-'));
  const client = path.join(library, 'src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java');
  const installed = path.join('node_modules/react-native-webview/android', path.relative(library, client));
  mkdirSync(path.dirname(client), { recursive: true });
  // An earlier build may have changed the installed file.
  writeFileSync(client, readFileSync(installed, 'utf8').replace('request.deny()', 'request.grant(permissions)'));
  execFileSync(process.execPath, [path.resolve(script)], { cwd: library });
  expect(readFileSync(client, 'utf8')).toMatch(/onPermissionRequest\(.*\) \{\s*request\.deny\(\);\s*\}/);
  rmSync(library, { recursive: true });
});
