/** Compiles the script in dist/phone to the bytecode that phones run. Writes the whole bundle to dist/android. */
import { cpSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT, run } from './shared.mjs';

const COMPILERS = { darwin: 'osx-bin/hermesc', linux: 'linux64-bin/hermesc', win32: 'win64-bin/hermesc.exe' };
const SOURCE = 'dist/phone';
const TARGET = 'dist/android';

process.chdir(ROOT);
const metadata = readFileSync(join(SOURCE, 'metadata.json'), 'utf8');
const { bundle } = JSON.parse(metadata).fileMetadata.android;
const bytecode = bundle.replace(/\.js$/, '.hbc');
const script = join(SOURCE, bundle);

rmSync(TARGET, { recursive: true, force: true });
cpSync(SOURCE, TARGET, { recursive: true, filter: (file) => file !== script });
// `-w` hides warnings about globals that React Native defines itself.
const args = ['-O', '-w', '-emit-binary', '-out', join(TARGET, bytecode), script];
if (run(join('node_modules/hermes-compiler/hermesc', COMPILERS[process.platform]), args) !== 0) process.exit(1);
writeFileSync(join(TARGET, 'metadata.json'), metadata.replace(bundle, bytecode));
