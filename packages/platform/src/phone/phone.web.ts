import './touch.web';
import type { PermissionName, PermissionStatus, Phone } from './phone.types';

/** Adds functions to `window.phone`. Only import it in files of the browser build. */
export function addToPhone(functions: Partial<Phone>) {
  window.phone = Object.assign(window.phone ?? {}, functions);
}

const PERMISSIONS_KEY = 'phone.permissions';
const permissionRequests: Partial<Record<PermissionName, number>> = {};

const readPermissions = (): Partial<Record<PermissionName, PermissionStatus>> =>
  JSON.parse(localStorage.getItem(PERMISSIONS_KEY) ?? '{}');

const setPermission = (name: PermissionName, status: PermissionStatus) =>
  localStorage.setItem(PERMISSIONS_KEY, JSON.stringify({ ...readPermissions(), [name]: status }));

/** A request grants the permission, unless `setPermission` has set another status. */
export const phonePermissions = {
  check: (name: PermissionName): PermissionStatus => readPermissions()[name] ?? 'denied',
  request(name: PermissionName): PermissionStatus {
    const status = readPermissions()[name];
    if (status === 'granted') return status;
    permissionRequests[name] = (permissionRequests[name] ?? 0) + 1;
    if (status) return status;
    setPermission(name, 'granted');
    return 'granted';
  },
};

function setActive(active: boolean) {
  const state = active ? 'visible' : 'hidden';
  Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state });
  document.dispatchEvent(new Event('visibilitychange'));
}

// Loaded on first use, as many pages don't need it.
const loadAlbum = () => import('../gallery/album.web');

addToPhone({
  setPermission,
  permissionRequests,
  setActive,
  putIntoAlbum: async (media) => (await loadAlbum()).putIntoAlbum(media),
  readAlbum: async () => (await loadAlbum()).readAlbum(),
  clearAlbum: async () => (await loadAlbum()).clearAlbum(),
});
