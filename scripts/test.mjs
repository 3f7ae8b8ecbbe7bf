/**
 * Runs all checks, and stops at the first step that fails. The journeys run in parallel with the steps that follow them,
 * and their output appears last.
 */
import { spawn } from 'node:child_process';
import { cpSync, mkdirSync, rmSync, symlinkSync } from 'node:fs';
import path from 'node:path';
import { getBinPath, installDependencies, NODE, ROOT } from './shared.mjs';

const BUILD_ENV = { CI: '1', EXPO_NO_TELEMETRY: '1' };
const ANDROID_PROJECT = path.join(ROOT, 'dist', 'android-project');
const totals = { passed: 0, failed: 0 };

const readNumber = (text, pattern) => Number(text.match(pattern)?.[1] ?? 0);
const countUnitTests = (text) => {
  const line = text.match(/^Tests:.*$/m)?.[0] ?? '';
  return { passed: readNumber(line, /(\d+) passed/), failed: readNumber(line, /(\d+) failed/) };
};
const countJourneys = (text) => ({
  passed: readNumber(text, /^\s+(\d+) passed/m) + readNumber(text, /^\s+(\d+) flaky/m),
  failed: readNumber(text, /^\s+(\d+) failed/m),
});
const countPhoneTests = (text) => ({
  passed: readNumber(text, /^ℹ pass (\d+)/m),
  failed: readNumber(text, /^ℹ fail (\d+)/m),
});

/** Prepares a directory for `expo prebuild`, the only check that finds a faulty plugin or permission. */
function prepareAndroidProject() {
  rmSync(ANDROID_PROJECT, { recursive: true, force: true });
  mkdirSync(ANDROID_PROJECT, { recursive: true });
  for (const name of ['app.config.ts', 'assets', 'node_modules'])
    symlinkSync(path.join(ROOT, name), path.join(ANDROID_PROJECT, name));
  cpSync(path.join(ROOT, 'package.json'), path.join(ANDROID_PROJECT, 'package.json'));
}

/** Starts a step in the background. Returns a function that shows its output and waits for its end. */
function startStep({ name, command, env, count }) {
  const startedAt = Date.now();
  let output = '';
  let isShown = false;
  const child = spawn(command[0], command.slice(1), {
    cwd: ROOT,
    env: { ...process.env, FORCE_COLOR: '0', ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  process.on('exit', () => child.kill());
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
      if (isShown) process.stdout.write(text);
    });
  }
  const result = new Promise((resolve) => {
    child.on('close', (code) =>
      resolve({ hasPassed: code === 0, seconds: Math.round((Date.now() - startedAt) / 1000) }),
    );
  });

  return async () => {
    console.log(`\n── ${name}`);
    process.stdout.write(output);
    isShown = true;
    const { hasPassed, seconds } = await result;
    console.log(`── ${name}：${hasPassed ? '通过' : '失败'}（${seconds} 秒）`);
    const { passed, failed } = count?.(output) ?? { passed: 0, failed: 0 };
    totals.passed += passed;
    totals.failed += failed || Number(!hasPassed);
    if (!hasPassed) finish(name);
  };
}
const runStep = (step) => startStep(step)();

function finish(failedStep) {
  if (failedStep) console.log(`\n停在：${failedStep}`);
  console.log(`${totals.passed} passed, ${totals.failed} failed`);
  process.exit(failedStep ? 1 : 0);
}

installDependencies();
const npm = (script) => ['npm', 'run', '--silent', script];
await runStep({ name: '类型', command: npm('types') });
await runStep({ name: '代码风格', command: [getBinPath('biome'), 'check', '--error-on-warnings', '.'] });

// The journeys first build the browser version. A journey that fails only because the machine is busy passes on the
// second try, and counts as flaky.
const waitForJourneys = startStep({
  name: '用户旅程',
  command: [getBinPath('playwright'), 'test', '--retries=1'],
  count: countJourneys,
});
await runStep({ name: '单元测试', command: [getBinPath('jest'), '--maxWorkers=3'], count: countUnitTests });
prepareAndroidProject();
await runStep({
  name: 'Android 项目',
  command: [getBinPath('expo'), 'prebuild', ANDROID_PROJECT, '--platform', 'android', '--no-install'],
  env: BUILD_ENV,
});
rmSync(ANDROID_PROJECT, { recursive: true, force: true });
await runStep({ name: 'Android 包', command: npm('bundle:android'), env: BUILD_ENV });
// The bytecode is compiled from the same script that the phone tests run.
const waitForBytecode = startStep({ name: 'Android 字节码', command: [NODE, 'scripts/compileAndroid.mjs'] });
await runStep({ name: 'Android 手机', command: [NODE, 'scripts/phone.mjs'], count: countPhoneTests });
await runStep({ name: 'iOS 包', command: npm('build:ios'), env: BUILD_ENV });
await waitForBytecode();
await waitForJourneys();
finish();
