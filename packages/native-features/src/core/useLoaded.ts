import { useEffect, useEffectEvent, useState } from 'react';

export type Loaded<Value> =
  | { status: 'loading'; value?: undefined }
  | { status: 'failed'; value?: undefined }
  | { status: 'ready'; value: Value };

/**
 * What a component loads to show it. Another key, or `reload`, loads anew, and null stands for nothing to load. An
 * answer that comes late changes nothing. `name` says in the log what did not load.
 */
export function useLoaded<Key extends string | number, Value>(
  name: string,
  key: Key | null,
  load: (key: Key) => Promise<Value>,
) {
  const [attempt, setAttempt] = useState(1);
  const request = `${attempt} ${key}`;
  const [answer, setAnswer] = useState<{ request: string; loaded: Loaded<Value> }>();

  const start = useEffectEvent((settle: (loaded: Loaded<Value>) => void) => {
    if (key === null) return;
    load(key).then(
      (value) => settle({ status: 'ready', value }),
      (error) => {
        console.warn(`Not loaded: ${name}`, error);
        settle({ status: 'failed' });
      },
    );
  });
  useEffect(() => {
    const visit = new AbortController();
    start((loaded) => {
      if (!visit.signal.aborted) setAnswer({ request, loaded });
    });
    return () => visit.abort();
  }, [request]);

  const loaded: Loaded<Value> = answer?.request === request ? answer.loaded : { status: 'loading' };
  return { ...loaded, reload: () => setAttempt(attempt + 1) };
}
