/** Shared by the scripts. Has no dependencies, because it runs before the first install, and also on an older Node. */
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { brotliCompressSync } from 'node:zlib';

export const ROOT = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const STAMPS = path.join(ROOT, 'dist', 'stamps');

export const getBinPath = (name) => path.join(ROOT, 'node_modules', '.bin', name);
/** The project's own Node, which can run TypeScript. The machine's Node may be older. */
export const NODE = getBinPath('node');

/** Waits for the command and returns its exit code. */
export function run(command, args, env = {}, cwd = ROOT) {
  const result = spawnSync(command, args, { cwd, stdio: 'inherit', env: { ...process.env, ...env } });
  if (result.error) throw result.error;
  return result.status ?? 1;
}

/** Starts a command in the background. It ends with this process. */
export function startProcess(command, args, env = {}) {
  const child = spawn(command, args, { cwd: ROOT, stdio: 'inherit', env: { ...process.env, ...env } });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  process.on('exit', () => child.kill());
  return child;
}

function* listFiles(source) {
  const fullPath = path.join(ROOT, source);
  if (!existsSync(fullPath)) return;
  if (statSync(fullPath).isFile()) {
    yield source;
    return;
  }
  for (const name of readdirSync(fullPath).sort())
    if (name !== 'node_modules') yield* listFiles(path.join(source, name));
}

function hashSources(sources) {
  const hash = createHash('sha256');
  for (const source of sources) {
    hash.update(process.env[source] ?? '');
    for (const file of listFiles(source)) hash.update(file).update(readFileSync(path.join(ROOT, file)));
  }
  return hash.digest('hex');
}

/**
 * Skips the task if its `result` exists, and its `sources` haven't changed since. These are files, directories and
 * environment variables.
 */
export function runIfChanged(name, sources, result, task) {
  const stamp = path.join(STAMPS, name);
  const hash = hashSources(sources);
  const isUpToDate = existsSync(path.join(ROOT, result)) && existsSync(stamp) && readFileSync(stamp, 'utf8') === hash;
  if (isUpToDate) return;
  task();
  mkdirSync(STAMPS, { recursive: true });
  writeFileSync(stamp, hash);
}

export function installDependencies() {
  runIfChanged('install', ['package-lock.json'], 'node_modules/.bin/expo', () => {
    console.log('正在安装依赖…');
    if (run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) process.exit(1);
  });
}

/** The settings of a build: an environment variable, and the files in which Expo looks for it. */
const SETTINGS = ['EXPO_PUBLIC_SETTINGS', '.env', '.env.local', '.env.production', '.env.production.local'];

const APP_SOURCES = [
  ...SETTINGS,
  'routes',
  'shell',
  'packages',
  'assets',
  'public',
  'app.config.ts',
  'metro.config.js',
  'package-lock.json',
];

/** The service sends the compressed files to browsers that support Brotli. */
function compressScripts() {
  for (const file of listFiles('dist/web/_expo')) {
    if (file.endsWith('.js'))
      writeFileSync(path.join(ROOT, `${file}.br`), brotliCompressSync(readFileSync(path.join(ROOT, file))));
  }
}

export function buildSite() {
  runIfChanged('web', APP_SOURCES, 'dist/web/index.html', () => {
    console.log('正在构建应用…');
    if (run('npm', ['run', '--silent', 'build:web'], { CI: '1', EXPO_NO_TELEMETRY: '1' }) !== 0) process.exit(1);
    compressScripts();
  });
}

/** Builds an example of another app that mounts some of the pages. */
export function buildHostApp() {
  const app = ['app', 'app.json', 'metro.config.js'].map((file) => `e2e/hostApp/${file}`);
  const sources = ['EXPO_PUBLIC_SETTINGS', 'packages', ...app, 'package-lock.json'];
  runIfChanged('host', sources, 'dist/host/index.html', () => {
    const args = ['export', '--platform', 'web', '--output-dir', path.join(ROOT, 'dist', 'host')];
    const env = { CI: '1', EXPO_NO_TELEMETRY: '1' };
    if (run(getBinPath('expo'), args, env, path.join(ROOT, 'e2e', 'hostApp')) !== 0)
      throw new Error('The build failed');
  });
}

/** Returns the path of Chromium. Installs it if the machine has none. */
export function findChromium() {
  const find = () =>
    process.env.CHROMIUM ??
    ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
      .map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim())
      .find(Boolean);
  const existing = find();
  if (existing) return existing;
  console.log('正在安装 Chromium…');
  const packages = ['chromium', 'fonts-noto-cjk', 'fonts-noto-color-emoji'];
  const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
  const apt = (...args) => {
    const [command, ...rest] = [...sudo, 'apt-get', ...args];
    return run(command, rest, { DEBIAN_FRONTEND: 'noninteractive' });
  };
  apt('update', '-qq');
  apt('install', '-y', '-qq', '--no-install-recommends', ...packages);
  const installed = find();
  if (!installed) throw new Error('没有找到 Chromium：请安装它，或用环境变量 CHROMIUM 指出它的位置');
  return installed;
}
