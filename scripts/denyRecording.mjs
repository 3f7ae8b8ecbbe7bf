/**
 * On Android the web view library lets every page use the microphone and the camera if the app may use them, and has no
 * setting against it. Each Android build runs this script in the library's directory before compiling it.
 */
import { readFileSync, renameSync, writeFileSync } from 'node:fs';

const FILE = 'src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java';
const METHOD = /(void onPermissionRequest\(final PermissionRequest request\) \{\n)[\s\S]*?(\n {4}\}\n)/;

const source = readFileSync(FILE, 'utf8');
if (!METHOD.test(source))
  throw new Error(`Web pages could record sound and video: denyRecording.mjs does not fit the new ${FILE}`);
const changed = source.replace(METHOD, '$1        request.deny();$2');
if (changed !== source) {
  // Replaces the file instead of writing to it: package managers may share it with other projects.
  writeFileSync(`${FILE}.new`, changed);
  renameSync(`${FILE}.new`, FILE);
}
