function createAbortError() {
  const error = new Error('The transfer was cancelled');
  error.name = 'AbortError';
  return error;
}

/** Rejects as soon as `signal` is aborted, even if the transfer itself ignores the signal. */
export async function abortable<T>(transfer: () => Promise<T>, signal?: AbortSignal): Promise<T> {
  if (!signal) return transfer();
  if (signal.aborted) throw createAbortError();
  let handleAbort = () => {};
  const aborted = new Promise<never>((_resolve, reject) => {
    handleAbort = () => reject(createAbortError());
    signal.addEventListener('abort', handleAbort);
  });
  try {
    return await Promise.race([transfer(), aborted]);
  } finally {
    signal.removeEventListener('abort', handleAbort);
  }
}
