import type { NativeModule } from '../nativeModules.ts';

export type HttpRequest = { method?: string; headers?: Record<string, string>; body?: string | Uint8Array };
export type HttpResponse = { status: number; headers: [name: string, value: string][]; body: Uint8Array };

export type AlbumFile = {
  file: string;
  filename: string;
  album: string;
  mediaType: 'image' | 'video' | 'audio';
  width?: number;
  height?: number;
  seconds?: number;
};

/** What the simulated phone gets from the machine that runs it. */
export type Host = {
  /** Returns undefined when offline. */
  request: (url: string, request: HttpRequest) => Promise<HttpResponse | undefined>;
  modules: { expo: NativeModule[]; react: NativeModule[] };
  nitroVersion: string;
  appConfig: string;
  /** The directory on the machine that holds the phone's files. */
  dataDirectory: string;
  album: AlbumFile[];
  /** Id of a key-value instance → its initial values. */
  keyValues: Record<string, Record<string, string | boolean>>;
};

/** `startPhone` passes it as a global. */
export const { host } = globalThis as unknown as { host: Host };
