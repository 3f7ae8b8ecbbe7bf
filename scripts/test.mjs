/** Every check, in the order in which it finds faults soonest. Stops at the first that fails. */
import { spawn } from 'node:child_process';
import { cpSync, mkdirSync, rmSync, symlinkSync } from 'node:fs';
import path from 'node:path';
import { bin, buildSite, install, ROOT, run } from './tools.mjs';

const BUILD = { CI: '1', EXPO_NO_TELEMETRY: '1' };
const totals = { passed: 0, failed: 0 };

function finish(failedStep) {
  if (failedStep) console.log(`\n停在：${failedStep}`);
  console.log(`${totals.passed} passed, ${totals.failed} failed`);
  process.exit(failedStep ? 1 : 0);
}

/** Shows what a test runner prints and adds up the tests that it counts. */
function runTests(command, args, env, count) {
  return new Promise((resolve) => {
    let printed = '';
    const child = spawn(command, args, {
      cwd: ROOT,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    for (const stream of ['stdout', 'stderr']) {
      child[stream].on('data', (data) => {
        printed += data;
        process[stream].write(data);
      });
    }
    child.on('close', (code) => {
      const { passed, failed } = count(printed);
      totals.passed += passed;
      totals.failed += failed;
      resolve(code === 0);
    });
  });
}

const number = (text, pattern) => Number(text.match(pattern)?.[1] ?? 0);
const countUnits = (text) => {
  const line = text.match(/^Tests:.*$/m)?.[0] ?? '';
  return { passed: number(line, /(\d+) passed/), failed: number(line, /(\d+) failed/) };
};
const countJourneys = (text) => ({
  passed: number(text, /^\s+(\d+) passed/m),
  failed: number(text, /^\s+(\d+) failed/m),
});

/** A broken plugin or permission shows only when the native project is made. */
function makeAndroidProject() {
  const project = path.join(ROOT, 'dist', 'android-project');
  const removeProject = () => rmSync(project, { recursive: true, force: true });
  removeProject();
  mkdirSync(project, { recursive: true });
  for (const part of ['app.config.ts', 'assets', 'node_modules'])
    symlinkSync(path.join(ROOT, part), path.join(project, part));
  cpSync(path.join(ROOT, 'package.json'), path.join(project, 'package.json'));
  const exitCode = run(bin('expo'), ['prebuild', project, '--platform', 'android', '--no-install'], BUILD);
  removeProject();
  return exitCode === 0;
}

install();
const steps = [
  ['类型', () => run('npm', ['run', '--silent', 'types']) === 0],
  ['代码风格', () => run(bin('biome'), ['check', '--error-on-warnings', '.']) === 0],
  ['单元测试', () => runTests(bin('jest'), [], { FORCE_COLOR: '0' }, countUnits)],
  ['Android 项目', makeAndroidProject],
  ['Android 包', () => run('npm', ['run', '--silent', 'build:android'], BUILD) === 0],
  ['iOS 包', () => run('npm', ['run', '--silent', 'build:ios'], BUILD) === 0],
  ['浏览器版本', () => buildSite() ?? true],
  ['用户旅程', () => runTests(bin('playwright'), ['test'], { FORCE_COLOR: '0' }, countJourneys)],
];
for (const [name, check] of steps) {
  console.log(`\n── ${name}`);
  const startedAt = Date.now();
  const isGood = await check();
  console.log(`── ${name}：${isGood ? '通过' : '失败'}（${Math.round((Date.now() - startedAt) / 1000)} 秒）`);
  if (!isGood) {
    totals.failed ||= 1;
    finish(name);
  }
}
finish();
