import { buildRequestHeaders } from 'native-features/src/core/request/requestHeaders';
import { createServiceClient } from 'native-features/src/core/request/serviceClient';

/** The client behind every call of the app; the feature package gets it through `configure`. */
export const { httpGet, httpPost } = createServiceClient(() => buildRequestHeaders('shell'));
