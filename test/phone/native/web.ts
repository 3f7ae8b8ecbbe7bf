import { Buffer } from 'node:buffer';
import { withClockStopped } from './clock.ts';
import { type HttpRequest, type HttpResponse, host } from './host.ts';
import { SharedObject } from './sharedObjects.ts';

/** The native part of `fetch`. */
class NativeResponse extends SharedObject {
  httpResponse?: HttpResponse;

  get status() {
    return this.httpResponse?.status ?? -1;
  }
  get _rawHeaders() {
    return this.httpResponse?.headers ?? [];
  }
  async text() {
    return Buffer.from(this.httpResponse?.body ?? []).toString();
  }
  async arrayBuffer() {
    return Uint8Array.from(this.httpResponse?.body ?? []).buffer;
  }
  async startStreaming() {
    return Uint8Array.from(this.httpResponse?.body ?? []);
  }
}

type RequestOptions = { method: string; headers: HttpResponse['headers'] };

class NativeRequest extends SharedObject {
  response: NativeResponse;

  constructor(response: NativeResponse) {
    super();
    this.response = response;
  }
  async start(url: string, { method, headers }: RequestOptions, body?: HttpRequest['body']) {
    const request = { method, headers: Object.fromEntries(headers), body: body ?? undefined };
    this.response.httpResponse = await withClockStopped(host.request(url, request));
    if (!this.response.httpResponse) throw new Error('Network request failed');
  }
}

export const ExpoFetchModule = { NativeRequest, NativeResponse };
