import { ast, defineRule, registerDiagnostic } from '@biomejs/runtime/plugin';

/** From top to bottom. If several directories contain a module, the last one is its layer. */
const LAYERS = {
  routes: '/routes/',
  shell: '/shell/',
  features: '/packages/native-features/',
  components: '/packages/native-features/src/components/',
  core: '/packages/native-features/src/core/',
  platform: '/packages/platform/',
};
const NAMES = Object.keys(LAYERS);

const findLayer = (path) => NAMES.findLast((name) => `${path}/`.includes(LAYERS[name]));

/** Returns undefined for a library. */
function findImportedPath(source, importer) {
  if (source.startsWith('@/')) return source.slice(1);
  if (/^(native-features|platform)(\/|$)/.test(source)) return `/packages/${source}`;
  if (!source.startsWith('.')) return undefined;
  const path = importer.split('/').slice(0, -1);
  for (const part of source.split('/')) {
    if (part === '..') path.pop();
    else path.push(part);
  }
  return path.join('/');
}

/** Checks the order of the layers, which docs/architecture.md explains. */
export const importDirection = defineRule({
  query: ast('JS_MODULE_SOURCE', 'JS_IMPORT_CALL_EXPRESSION', 'TS_IMPORT_TYPE'),
  run(node, { filePath }) {
    const source = node.text.match(/['"](.+?)['"]/)?.[1] ?? '';
    const path = findImportedPath(source, filePath);
    if (!path || path.includes('/assets/')) return;
    const layer = findLayer(filePath);
    const importedLayer = findLayer(path);
    if (NAMES.indexOf(importedLayer) >= NAMES.indexOf(layer)) return;
    const message = importedLayer
      ? `${layer} must not import from ${importedLayer}. Move the module down to ${layer}, or register it at start-up as docs/architecture.md describes.`
      : 'The app must not import from this directory. Move the module into the app.';
    registerDiagnostic(node, 'error', message);
  },
});
