import { useEffect, useState } from 'react';
import { streamText, type TextStream, type TextStreamRequest } from './streamText';

const UNWRITTEN: TextStream = { status: 'idle', text: '', reason: '' };

function createWriter(show: (writing: TextStream) => void) {
  let stop = () => {};
  return {
    /** Starts over when it is writing already. */
    write(request: TextStreamRequest, before: TextStream) {
      stop();
      stop = streamText(request, before, show);
    },
    stop: () => stop(),
    reset() {
      stop();
      show(UNWRITTEN);
    },
  };
}

/** One text at a time, which ends with its screen. */
export function useStreamedText() {
  const [writing, show] = useState(UNWRITTEN);
  const [writer] = useState(() => createWriter(show));
  useEffect(() => writer.stop, [writer]);
  return {
    ...writing,
    write: (request: TextStreamRequest) => writer.write(request, writing),
    reset: writer.reset,
  };
}
