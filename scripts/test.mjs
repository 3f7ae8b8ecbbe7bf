/**
 * Every check. The journeys go on beside the others, and show what they print when those are done. Stops at the first
 * step that fails.
 */
import { spawn } from 'node:child_process';
import { cpSync, mkdirSync, rmSync, symlinkSync } from 'node:fs';
import path from 'node:path';
import { bin, install, node, ROOT } from './tools.mjs';

const BUILD = { CI: '1', EXPO_NO_TELEMETRY: '1' };
const ANDROID_PROJECT = path.join(ROOT, 'dist', 'android-project');
const totals = { passed: 0, failed: 0 };

const number = (text, pattern) => Number(text.match(pattern)?.[1] ?? 0);
const countUnits = (text) => {
  const line = text.match(/^Tests:.*$/m)?.[0] ?? '';
  return { passed: number(line, /(\d+) passed/), failed: number(line, /(\d+) failed/) };
};
const countJourneys = (text) => ({
  passed: number(text, /^\s+(\d+) passed/m) + number(text, /^\s+(\d+) flaky/m),
  failed: number(text, /^\s+(\d+) failed/m),
});
const countPhone = (text) => ({ passed: number(text, /^ℹ pass (\d+)/m), failed: number(text, /^ℹ fail (\d+)/m) });

/** A broken plugin or permission shows only when the native project is made. */
function prepareAndroidProject() {
  rmSync(ANDROID_PROJECT, { recursive: true, force: true });
  mkdirSync(ANDROID_PROJECT, { recursive: true });
  for (const part of ['app.config.ts', 'assets', 'node_modules'])
    symlinkSync(path.join(ROOT, part), path.join(ANDROID_PROJECT, part));
  cpSync(path.join(ROOT, 'package.json'), path.join(ANDROID_PROJECT, 'package.json'));
}

/** Starts a step, and keeps what it prints until it may be shown. */
function start({ name, command, env, count }) {
  const startedAt = Date.now();
  let printed = '';
  let isShown = false;
  const child = spawn(command[0], command.slice(1), {
    cwd: ROOT,
    env: { ...process.env, FORCE_COLOR: '0', ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  process.on('exit', () => child.kill());
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      printed += text;
      if (isShown) process.stdout.write(text);
    });
  }
  const end = new Promise((resolve) => {
    child.on('close', (code) => resolve({ isGood: code === 0, seconds: Math.round((Date.now() - startedAt) / 1000) }));
  });

  /** Shows the step to its end. */
  return async () => {
    console.log(`\n── ${name}`);
    process.stdout.write(printed);
    isShown = true;
    const { isGood, seconds } = await end;
    console.log(`── ${name}：${isGood ? '通过' : '失败'}（${seconds} 秒）`);
    const { passed, failed } = count?.(printed) ?? { passed: 0, failed: 0 };
    totals.passed += passed;
    totals.failed += failed || Number(!isGood);
    if (!isGood) finish(name);
  };
}

function finish(failedStep) {
  if (failedStep) console.log(`\n停在：${failedStep}`);
  console.log(`${totals.passed} passed, ${totals.failed} failed`);
  process.exit(failedStep ? 1 : 0);
}

install();
const npm = (script) => ['npm', 'run', '--silent', script];
await start({ name: '类型', command: npm('types') })();
await start({ name: '代码风格', command: [bin('biome'), 'check', '--error-on-warnings', '.'] })();

// They build the browser version first. What a busy machine has upset passes a second time and shows as flaky; a fault
// fails twice.
const showJourneys = start({
  name: '用户旅程',
  command: [bin('playwright'), 'test', '--retries=1'],
  count: countJourneys,
});
await start({ name: '单元测试', command: [bin('jest'), '--maxWorkers=3'], count: countUnits })();
prepareAndroidProject();
await start({
  name: 'Android 项目',
  command: [bin('expo'), 'prebuild', ANDROID_PROJECT, '--platform', 'android', '--no-install'],
  env: BUILD,
})();
rmSync(ANDROID_PROJECT, { recursive: true, force: true });
await start({ name: 'Android 包', command: npm('bundle:android'), env: BUILD })();
// What ships is made of the very file that the tests run.
const showBytecode = start({ name: 'Android 字节码', command: [node(), 'scripts/compileAndroid.mjs'] });
await start({ name: 'Android 手机', command: [node(), 'scripts/phone.mjs'], count: countPhone })();
await start({ name: 'iOS 包', command: npm('build:ios'), env: BUILD })();
await showBytecode();
await showJourneys();
finish();
