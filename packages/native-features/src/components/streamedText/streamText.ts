import { isSignedOut, requestLogin } from '../../core/requests/errors';
import { streamPost } from '../../core/requests/streamPost';
import type { PlainRecord } from '../../core/utils/records';
import { optional, record, text, withDefault } from '../../core/utils/schema';

/** A text that a model generates while the user watches. */
export type TextStream = {
  status: 'idle' | 'running' | 'success' | 'error';
  /** The part that has arrived. */
  text: string;
  /** Why the generation failed. */
  reason: string;
};

export type TextStreamRequest = {
  /** The endpoint that generates the text. */
  path: string;
  /** Returns the data to send, and may upload files first. The user sees the messages of its errors. */
  getData: (signal: AbortSignal) => Promise<PlainRecord>;
  /** The error message if the service sends none. */
  failureText: string;
  /** The endpoint marks the last chunk. Without that mark, the text is incomplete. */
  hasEndMark?: boolean;
};

const chunkSchema = record({
  description: optional(text),
  polished_text: withDefault(text, ''),
  status: optional(text),
  error_message: withDefault(text, ''),
});

/**
 * Requests a text, and calls `onChange` for each chunk and for the outcome. If the login has expired, the outcome is
 * `previous`. Returns the function that cancels the request.
 */
export function streamText(
  { path, getData, failureText, hasEndMark = false }: TextStreamRequest,
  previous: TextStream,
  onChange: (stream: TextStream) => void,
) {
  const abortController = new AbortController();
  let received = '';
  const report = (status: TextStream['status'], reason = '') => onChange({ status, text: received, reason });
  const fail = (reason: string) => report('error', reason || failureText);
  const finish = () => (received ? report('success') : fail('未生成有效内容，请重试'));
  function handleError(error: unknown, reason: string) {
    if (!isSignedOut(error)) return fail(reason);
    requestLogin();
    onChange(previous);
  }

  function openStream(data: PlainRecord) {
    if (abortController.signal.aborted) return;
    const stop = streamPost({
      path,
      data,
      schema: chunkSchema,
      // Some endpoints send the text as `description`, others as `polished_text`.
      onChunk({ polished_text, description = polished_text, status, error_message }, isLast) {
        // Models often start with an empty line.
        received = (received + description).trimStart();
        if (!isLast) report('running');
        else if (status?.toLowerCase() === 'fail') fail(error_message);
        else finish();
      },
      onError: (error) => handleError(error, error.message),
      onDone: () => (hasEndMark ? fail('生成连接已结束，请重试') : finish()),
    });
    abortController.signal.addEventListener('abort', stop);
  }

  report('running');
  getData(abortController.signal).then(openStream, (error: unknown) => {
    if (!abortController.signal.aborted) handleError(error, error instanceof Error ? error.message : '');
  });
  return () => abortController.abort();
}
