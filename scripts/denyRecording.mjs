/**
 * On Android the web view library lets every page listen and film as soon as the app itself may, and it has no switch.
 * Builds compile it from where it was installed, so this runs after each install. `app.config.ts` looks whether it did.
 */
import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { ROOT } from './tools.mjs';

const SOURCES = 'node_modules/react-native-webview/android/src/main/java/com/reactnativecommunity/webview';
const CLIENT = path.join(ROOT, SOURCES, 'RNCWebChromeClient.java');
const ANSWER = /(void onPermissionRequest\(final PermissionRequest request\) \{\n)[\s\S]*?(\n {4}\}\n)/;

const source = readFileSync(CLIENT, 'utf8');
if (!ANSWER.test(source)) throw new Error(`Web pages could listen and film: ${CLIENT} answers them in another way now`);
// A new file: package managers may share the old one with other projects.
writeFileSync(`${CLIENT}.new`, source.replace(ANSWER, '$1        request.deny();$2'));
renameSync(`${CLIENT}.new`, CLIENT);
