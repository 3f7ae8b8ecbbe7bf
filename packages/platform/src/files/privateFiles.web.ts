import { privatePath } from './displayUri.web';

/** Lets pictures and players open the files; see public/phone-files.js. */
async function serveFiles() {
  const { serviceWorker } = navigator;
  await serviceWorker.register('/phone-files.js');
  const { active } = await serviceWorker.ready;
  if (serviceWorker.controller) return;
  const taken = new Promise((resolve) => serviceWorker.addEventListener('controllerchange', resolve, { once: true }));
  active?.postMessage('take over this page');
  await taken;
}

let root: Promise<FileSystemDirectoryHandle> | undefined;
function openRoot() {
  root ??= serveFiles().then(() => navigator.storage.getDirectory());
  return root;
}

export function namesOf(address: string) {
  const names = privatePath(address).split('/').filter(Boolean);
  return { folders: names.slice(0, -1), name: names.at(-1) ?? '' };
}

export async function openFolder(names: string[], create = false) {
  let folder = await openRoot();
  for (const name of names) folder = await folder.getDirectoryHandle(name, { create });
  return folder;
}

export async function openFile(address: string): Promise<File> {
  const { folders, name } = namesOf(address);
  const folder = await openFolder(folders);
  return (await folder.getFileHandle(name)).getFile();
}

/** What stood there before stays until the new content is complete. */
export async function writeFile(address: string, content: Blob | string) {
  const { folders, name } = namesOf(address);
  const folder = await openFolder(folders, true);
  const writable = await (await folder.getFileHandle(name, { create: true })).createWritable();
  await writable.write(content);
  await writable.close();
}

export const isMissing = (error: unknown) =>
  error instanceof DOMException && (error.name === 'NotFoundError' || error.name === 'TypeMismatchError');
