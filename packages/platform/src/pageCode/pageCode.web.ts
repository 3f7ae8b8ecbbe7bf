import { ctx } from 'expo-router/_ctx';

/**
 * A browser fetches the code of a page when it first opens, behind an empty screen. For pages that are about to follow
 * it can come before. They go by their files: "(batch)/batchUpload".
 */
export function fetchPageCode(...pages: string[]) {
  for (const page of pages) void ctx(`./${page}.tsx`);
}
