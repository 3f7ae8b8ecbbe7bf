import { buildRequestHeaders } from 'native-features/src/core/requests/requestHeaders';
import { createServiceClient } from 'native-features/src/core/requests/serviceClient';

/** The client behind every call of the app; the feature package gets it through `configure`. */
export const { httpGet, httpPost } = createServiceClient(() => buildRequestHeaders('shell'));
