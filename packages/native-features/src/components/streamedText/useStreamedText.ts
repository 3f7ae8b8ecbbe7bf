import { useEffect, useState } from 'react';
import { streamText, type TextStream, type TextStreamRequest } from './streamText';

const IDLE: TextStream = { status: 'idle', text: '', reason: '' };

function createTextGenerator(onChange: (stream: TextStream) => void) {
  let stop = () => {};
  return {
    /** Cancels the previous request. */
    generate(request: TextStreamRequest, previous: TextStream) {
      stop();
      stop = streamText(request, previous, onChange);
    },
    stop: () => stop(),
    reset() {
      stop();
      onChange(IDLE);
    },
  };
}

/** Generates one text at a time, until the component unmounts. */
export function useStreamedText() {
  const [stream, setStream] = useState(IDLE);
  const [textGenerator] = useState(() => createTextGenerator(setStream));
  useEffect(() => textGenerator.stop, [textGenerator]);
  return {
    ...stream,
    generate: (request: TextStreamRequest) => textGenerator.generate(request, stream),
    reset: textGenerator.reset,
  };
}
