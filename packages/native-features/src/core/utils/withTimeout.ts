/** Undefined when the work takes longer. */
export const withTimeout = <Value>(work: Promise<Value>, ms: number) =>
  Promise.race([work, new Promise<undefined>((resolve) => setTimeout(resolve, ms, undefined))]);
