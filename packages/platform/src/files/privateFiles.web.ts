import { toPrivatePath } from './displayUri.web';

/** Starts the service worker by which images and players open the files; see public/phone-files.js. */
async function startServiceWorker() {
  const { serviceWorker } = navigator;
  await serviceWorker.register('/phone-files.js');
  const { active } = await serviceWorker.ready;
  if (serviceWorker.controller) return;
  const controlled = new Promise((resolve) =>
    serviceWorker.addEventListener('controllerchange', resolve, { once: true }),
  );
  active?.postMessage('take over this page');
  await controlled;
}

let root: Promise<FileSystemDirectoryHandle> | undefined;
function openRoot() {
  root ??= startServiceWorker().then(() => navigator.storage.getDirectory());
  return root;
}

export function splitPath(pathOrUri: string) {
  const names = toPrivatePath(pathOrUri).split('/').filter(Boolean);
  return { folders: names.slice(0, -1), name: names.at(-1) ?? '' };
}

export async function openFolder(names: string[], create = false) {
  let folder = await openRoot();
  for (const name of names) folder = await folder.getDirectoryHandle(name, { create });
  return folder;
}

export async function openFile(pathOrUri: string): Promise<File> {
  const { folders, name } = splitPath(pathOrUri);
  const folder = await openFolder(folders);
  return (await folder.getFileHandle(name)).getFile();
}

/** Keeps the previous content until the new one is complete. */
export async function writeFile(pathOrUri: string, content: Blob | string) {
  const { folders, name } = splitPath(pathOrUri);
  const folder = await openFolder(folders, true);
  const writable = await (await folder.getFileHandle(name, { create: true })).createWritable();
  await writable.write(content);
  await writable.close();
}

export const isNotFound = (error: unknown) =>
  error instanceof DOMException && (error.name === 'NotFoundError' || error.name === 'TypeMismatchError');
