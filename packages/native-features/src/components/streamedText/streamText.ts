import { isSignedOut, requestLogin } from '../../core/requests/errors';
import { streamPost } from '../../core/requests/streamPost';
import type { PlainRecord } from '../../core/utils/records';
import { optional, record, text, withDefault } from '../../core/utils/schema';

/** A text that a model writes while the user watches. */
export type TextStream = {
  status: 'idle' | 'running' | 'success' | 'error';
  /** As far as it has come. */
  text: string;
  /** Why it failed. */
  reason: string;
};

export type TextStreamRequest = {
  /** The endpoint that writes. */
  path: string;
  /** What to send. Files may be uploaded first; what it throws is shown to the user. */
  getData: (signal: AbortSignal) => Promise<PlainRecord>;
  /** For failures that nobody gives a reason for. */
  failure: string;
  /** The endpoint always says when the text is complete: without that it has broken off. */
  marksEnd?: boolean;
};

const piece = record({
  description: optional(text),
  polished_text: withDefault(text, ''),
  status: optional(text),
  error_message: withDefault(text, ''),
});

/**
 * Tells how the text comes along until it is there or has failed. An expired login leads back to what there was
 * `before`. Nothing is told after the returned stop.
 */
export function streamText(
  { path, getData, failure, marksEnd = false }: TextStreamRequest,
  before: TextStream,
  onChange: (writing: TextStream) => void,
) {
  const run = new AbortController();
  let written = '';
  const tell = (status: TextStream['status'], reason = '') => onChange({ status, text: written, reason });
  const fail = (reason: string) => tell('error', reason || failure);
  const finish = () => (written ? tell('success') : fail('未生成有效内容，请重试'));
  function explain(error: unknown, reason: string) {
    if (!isSignedOut(error)) return fail(reason);
    requestLogin();
    onChange(before);
  }

  function listen(data: PlainRecord) {
    if (run.signal.aborted) return;
    const stop = streamPost({
      path,
      data,
      shape: piece,
      // Endpoints differ in what they call the text.
      onChunk({ polished_text, description = polished_text, status, error_message }, isLast) {
        // Models like to begin with an empty line.
        written = (written + description).trimStart();
        if (!isLast) tell('running');
        else if (status?.toLowerCase() === 'fail') fail(error_message);
        else finish();
      },
      onError: (error) => explain(error, error.message),
      onDone: () => (marksEnd ? fail('生成连接已结束，请重试') : finish()),
    });
    run.signal.addEventListener('abort', stop);
  }

  tell('running');
  getData(run.signal).then(listen, (error: unknown) => {
    if (!run.signal.aborted) explain(error, error instanceof Error ? error.message : '');
  });
  return () => run.abort();
}
