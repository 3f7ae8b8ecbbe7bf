/** What the scripts share. It runs on any Node and before anything is installed, so it imports nothing else. */
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { brotliCompressSync } from 'node:zlib';

export const ROOT = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const STAMPS = path.join(ROOT, 'dist', 'stamps');

/** The project's own Node, which reads TypeScript; the machine's may be older. */
export const node = () => path.join(ROOT, 'node_modules', '.bin', 'node');
export const bin = (name) => path.join(ROOT, 'node_modules', '.bin', name);

/** Runs a command to its end and shows what it prints. Returns its exit code. */
export function run(command, args, env = {}, cwd = ROOT) {
  const result = spawnSync(command, args, { cwd, stdio: 'inherit', env: { ...process.env, ...env } });
  if (result.error) throw result.error;
  return result.status ?? 1;
}

/** Starts a command that goes on, and ends it with this process. */
export function start(command, args, env = {}) {
  const child = spawn(command, args, { cwd: ROOT, stdio: 'inherit', env: { ...process.env, ...env } });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  process.on('exit', () => child.kill());
  return child;
}

function* filesBelow(place) {
  const full = path.join(ROOT, place);
  if (!existsSync(full)) return;
  if (statSync(full).isFile()) {
    yield place;
    return;
  }
  for (const name of readdirSync(full).sort()) if (name !== 'node_modules') yield* filesBelow(path.join(place, name));
}

function fingerprint(places) {
  const hash = createHash('sha256');
  for (const place of places) {
    for (const file of filesBelow(place)) hash.update(file).update(readFileSync(path.join(ROOT, file)));
  }
  return hash.digest('hex');
}

/** Does the work only when its sources changed since it last succeeded. */
export function whenChanged(name, places, result, work) {
  const stamp = path.join(STAMPS, name);
  const now = fingerprint(places);
  const isDone = existsSync(path.join(ROOT, result)) && existsSync(stamp) && readFileSync(stamp, 'utf8') === now;
  if (isDone) return;
  work();
  mkdirSync(STAMPS, { recursive: true });
  writeFileSync(stamp, now);
}

export function install() {
  whenChanged('install', ['package-lock.json'], 'node_modules/.bin/expo', () => {
    console.log('正在安装依赖…');
    if (run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) process.exit(1);
  });
}

const APP_SOURCES = [
  'routes',
  'shell',
  'packages',
  'assets',
  'public',
  'app.config.ts',
  'metro.config.js',
  'package-lock.json',
];

/** The service sends these instead where a browser takes them. */
function compressScripts() {
  for (const file of filesBelow('dist/web/_expo')) {
    if (file.endsWith('.js'))
      writeFileSync(path.join(ROOT, `${file}.br`), brotliCompressSync(readFileSync(path.join(ROOT, file))));
  }
}

export function buildSite() {
  whenChanged('web', APP_SOURCES, 'dist/web/index.html', () => {
    console.log('正在构建应用…');
    if (run('npm', ['run', '--silent', 'build:web'], { CI: '1', EXPO_NO_TELEMETRY: '1' }) !== 0) process.exit(1);
    compressScripts();
  });
}

/** A small app that mounts some of the pages, as any other could. */
export function buildHostApp() {
  const app = ['app', 'app.json', 'metro.config.js'].map((file) => `e2e/hostApp/${file}`);
  whenChanged('host', ['packages', ...app, 'package-lock.json'], 'dist/host/index.html', () => {
    const build = ['export', '--platform', 'web', '--output-dir', path.join(ROOT, 'dist', 'host')];
    const env = { CI: '1', EXPO_NO_TELEMETRY: '1' };
    if (run(bin('expo'), build, env, path.join(ROOT, 'e2e', 'hostApp')) !== 0) throw new Error('The build failed');
  });
}

/** Installs a browser for the journeys where the machine has none. */
export function findChromium() {
  const find = () =>
    process.env.CHROMIUM ??
    ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
      .map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim())
      .find(Boolean);
  const found = find();
  if (found) return found;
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
