/** Undefined when the work takes longer. */
export const withinTime = <Value>(work: Promise<Value>, ms: number) =>
  Promise.race([work, new Promise<undefined>((resolve) => setTimeout(resolve, ms, undefined))]);
