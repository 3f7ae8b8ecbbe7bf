/** Resolves with undefined if the promise takes longer. */
export const withTimeout = <Value>(promise: Promise<Value>, ms: number) =>
  Promise.race([promise, new Promise<undefined>((resolve) => setTimeout(resolve, ms, undefined))]);
