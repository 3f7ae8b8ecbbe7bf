import { buildRequestHeaders } from 'native-features/src/core/requests/requestHeaders';
import { createServiceClient } from 'native-features/src/core/requests/serviceClient';

/** Used for all requests to the service. `configure` passes these functions to the feature package. */
export const { httpGet, httpPost } = createServiceClient(() => buildRequestHeaders('shell'));
