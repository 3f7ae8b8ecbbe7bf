/** Query parameters with which CDNs sign URLs. */
const SIGNATURE = /([?&])[^?&=]*(?:auth|sign|secret|token|expires|credential|-date|key-time)[^?&=]*=[^&]*/gi;

/**
 * The URL without its signature. The service signs the URL of the same file again in each response. Keeps all other
 * parameters, as they can select another file or size.
 */
export const getFileId = (url: string) => url.replace(SIGNATURE, '$1');
