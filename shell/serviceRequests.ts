import { isAxiosError } from 'axios';
import { buildRequestHeaders } from 'native-features/src/core/request/requestHeaders';
import { createServiceClient } from 'native-features/src/core/request/serviceClient';

/** Addresses whose failures explain themselves better than the connection does. */
const SELF_EXPLAINING = ['/api/ai/comic/character/extract', '/api/ai/comic/character/retry'];

export function getHttpErrorMessage(error: unknown): string | undefined {
  if (typeof error !== 'object' || error === null) return undefined;
  if (isAxiosError(error) && SELF_EXPLAINING.some((path) => error.config?.url?.includes(path))) {
    const explanation: unknown = error.response?.data?.message;
    if (typeof explanation === 'string' && explanation) return explanation;
  }
  return 'message' in error ? String(error.message) : undefined;
}

/** The client behind every call of the app; the feature package gets it through `configure`. */
export const { httpGet, httpPost } = createServiceClient({
  buildHeaders: () => buildRequestHeaders('shell'),
  describeFailure: getHttpErrorMessage,
});
