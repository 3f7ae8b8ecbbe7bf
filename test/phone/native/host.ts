import type { NativeModule } from '../nativeModules.ts';

export type Sent = { method?: string; headers?: Record<string, string>; body?: string | Uint8Array };
export type Answer = { status: number; headers: [name: string, value: string][]; body: Uint8Array };

export type Media = {
  file: string;
  filename: string;
  album: string;
  mediaType: 'image' | 'video' | 'audio';
  width?: number;
  height?: number;
  seconds?: number;
};

/** What a phone is made of: its parts, and what they hold when the app starts. */
export type Host = {
  /** Nothing where there is no line. */
  request: (url: string, sent: Sent) => Promise<Answer | undefined>;
  modules: { expo: NativeModule[]; react: NativeModule[] };
  nitroVersion: string;
  appConfig: string;
  /** A folder of the machine. */
  disk: string;
  album: Media[];
  /** By the id of the key-value instance. */
  stored: Record<string, Record<string, string | boolean>>;
};

/** Whoever starts the phone leaves it among the globals. */
export const { host } = globalThis as unknown as { host: Host };
