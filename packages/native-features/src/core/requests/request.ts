import { getConfig } from '../config';
import { getCommonRequestHeaders } from './requestHeaders';
import { createServiceClient, type HttpRequest } from './serviceClient';

const ownClient = createServiceClient(getCommonRequestHeaders);

/** The app hands its own client over when it configures the package; this one only stands in for it. */
export const httpGet = (call: HttpRequest) => (getConfig().httpGet ?? ownClient.httpGet)(call);
export const httpPost = (call: HttpRequest) => (getConfig().httpPost ?? ownClient.httpPost)(call);
