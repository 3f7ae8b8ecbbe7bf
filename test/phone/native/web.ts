import { Buffer } from 'node:buffer';
import { untimed } from './clock.ts';
import { type Answer, host, type Sent } from './host.ts';
import { SharedObject } from './sharedObjects.ts';

/** The half of `fetch` that Android does. */
class NativeResponse extends SharedObject {
  answer?: Answer;

  get status() {
    return this.answer?.status ?? -1;
  }
  get _rawHeaders() {
    return this.answer?.headers ?? [];
  }
  async text() {
    return Buffer.from(this.answer?.body ?? []).toString();
  }
  async arrayBuffer() {
    return Uint8Array.from(this.answer?.body ?? []).buffer;
  }
  async startStreaming() {
    return Uint8Array.from(this.answer?.body ?? []);
  }
}

class NativeRequest extends SharedObject {
  response: NativeResponse;

  constructor(response: NativeResponse) {
    super();
    this.response = response;
  }
  async start(url: string, { method, headers }: { method: string; headers: Answer['headers'] }, body?: Sent['body']) {
    const sent = { method, headers: Object.fromEntries(headers), body: body ?? undefined };
    this.response.answer = await untimed(host.request(url, sent));
    if (!this.response.answer) throw new Error('Network request failed');
  }
}

export const ExpoFetchModule = { NativeRequest, NativeResponse };
