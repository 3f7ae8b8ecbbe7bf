import { useEffect, useState } from 'react';
import { type Writing, type WritingRequest, writeText } from './writeText';

const UNWRITTEN: Writing = { status: 'idle', text: '', reason: '' };

function createWriter(show: (writing: Writing) => void) {
  let stop = () => {};
  return {
    /** Starts over when it is writing already. */
    write(request: WritingRequest, before: Writing) {
      stop();
      stop = writeText(request, before, show);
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
    write: (request: WritingRequest) => writer.write(request, writing),
    reset: writer.reset,
  };
}
