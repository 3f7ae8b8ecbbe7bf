import './touch.web';
import type { PermissionName, PermissionStatus, Phone } from './phone.types';

/** Adds abilities to `window.phone`. Only files of the browser build may import this. */
export function addToPhone(abilities: Partial<Phone>) {
  window.phone = Object.assign(window.phone ?? {}, abilities);
}

const PERMISSIONS_KEY = 'phone.permissions';
const requests: Partial<Record<PermissionName, number>> = {};

const readPermissions = (): Partial<Record<PermissionName, PermissionStatus>> =>
  JSON.parse(localStorage.getItem(PERMISSIONS_KEY) ?? '{}');

const setPermission = (name: PermissionName, status: PermissionStatus) =>
  localStorage.setItem(PERMISSIONS_KEY, JSON.stringify({ ...readPermissions(), [name]: status }));

/** A permission is granted when asked for, unless somebody chose another answer through `setPermission`. */
export const phonePermissions = {
  check: (name: PermissionName): PermissionStatus => readPermissions()[name] ?? 'denied',
  request(name: PermissionName): PermissionStatus {
    const chosen = readPermissions()[name];
    if (chosen === 'granted') return chosen;
    requests[name] = (requests[name] ?? 0) + 1;
    if (chosen) return chosen;
    setPermission(name, 'granted');
    return 'granted';
  },
};

function setActive(active: boolean) {
  const state = active ? 'visible' : 'hidden';
  Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state });
  document.dispatchEvent(new Event('visibilitychange'));
}

/** The films that the background has stopped. */
const stopped = new Set<HTMLVideoElement>();

// Phones do so by themselves. Browsers let a hidden page play on.
document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'visible') {
    for (const film of stopped) if (film.isConnected) film.play().catch(() => {});
    stopped.clear();
  } else
    for (const film of document.querySelectorAll('video')) {
      if (film.paused) continue;
      stopped.add(film);
      film.pause();
    }
});

// The album loads with the first page that needs it.
const album = () => import('../gallery/album.web');

addToPhone({
  setPermission,
  permissionRequests: requests,
  setActive,
  putIntoAlbum: async (media) => (await album()).putIntoAlbum(media),
  readAlbum: async () => (await album()).readAlbum(),
  clearAlbum: async () => (await album()).clearAlbum(),
});
