import { openKeyValue } from './keyValue';

// A browser has no store of its own for keys, and the browser build only ever holds development logins.
export const openEncryptedKeyValue = (id: string) => openKeyValue(id);
