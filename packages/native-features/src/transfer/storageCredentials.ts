import { toSecureUrl } from 'platform/src/files/secureUrl';
import type { CredentialSource, StorageCredentials } from 'platform/src/objectStorage/objectStorage';
import { getOSSPolicyTokenApi } from '../core/api/uploadApi';
import { getHost } from '../core/requests/hosts';
import { isWebUrl } from '../core/utils/urls';

const RENEWED_BEFORE_MS = 300_000;

type Known = StorageCredentials & { expiresAt: number; cdnHost: string };

let known: Known | undefined;
let renewal: Promise<Known> | undefined;

/** The service leaves it to the app how to reach its hosts. */
const toAddress = (host: string) => (isWebUrl(host) ? toSecureUrl(host) : `https://${host}`);

async function fetchCredentials() {
  const { data } = await getOSSPolicyTokenApi();
  if (!data) throw new Error('Failed to get OSS policy token');
  known = {
    endpoint: toAddress(data.endpoint),
    bucket: data.bucket_name,
    accessKeyId: data.access_key_id,
    accessKeySecret: data.access_key_secret,
    securityToken: data.security_token,
    expiresAt: Date.parse(data.expiration),
    cdnHost: toAddress(data.host || (await getHost()).cdnHost),
  };
  return known;
}

/** Whoever asks meanwhile gets the same answer. */
function renew() {
  renewal ??= fetchCredentials().finally(() => {
    renewal = undefined;
  });
  return renewal;
}

/** Asks for the storage's credentials ahead of the first upload. */
export async function initOSSClient() {
  if (!known) await renew();
}

export const storageCredentials: CredentialSource = async (refused) => {
  if (known && known !== refused && known.expiresAt - Date.now() > RENEWED_BEFORE_MS) return known;
  return renew().catch((error: unknown) => {
    // The old ones may still do.
    if (known && known !== refused) return known;
    throw error;
  });
};

/** Where an object of the storage is found by everybody. */
export const addressOfObject = (key: string) => `${known?.cdnHost ?? ''}/${key}`;
