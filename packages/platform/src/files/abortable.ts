function abortError() {
  const error = new Error('The transfer was cancelled');
  error.name = 'AbortError';
  return error;
}

/** Ends the wait for a transfer as soon as it is cancelled, also when the transfer itself never answers to that. */
export async function abortable<T>(transfer: () => Promise<T>, signal?: AbortSignal): Promise<T> {
  if (!signal) return transfer();
  if (signal.aborted) throw abortError();
  let stop = () => {};
  const aborted = new Promise<never>((_resolve, reject) => {
    stop = () => reject(abortError());
    signal.addEventListener('abort', stop);
  });
  try {
    return await Promise.race([transfer(), aborted]);
  } finally {
    signal.removeEventListener('abort', stop);
  }
}
