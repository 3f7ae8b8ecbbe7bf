import { getConfig } from '../config';
import { getCommonRequestHeaders } from './requestHeaders';
import { createServiceClient, type HttpRequest } from './serviceClient';

/** For host apps that don't configure their own client. */
const defaultClient = createServiceClient(getCommonRequestHeaders);

export const httpGet = (request: HttpRequest) => (getConfig().httpGet ?? defaultClient.httpGet)(request);
export const httpPost = (request: HttpRequest) => (getConfig().httpPost ?? defaultClient.httpPost)(request);
