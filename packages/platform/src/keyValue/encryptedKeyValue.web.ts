import { openKeyValue } from './keyValue';

// Not encrypted: browsers have no secure store for the key, and the browser build only holds development logins.
export const openEncryptedKeyValue = (id: string) => openKeyValue(id);
