import { openFile } from '../files/privateFiles.web';
import { request } from '../files/request.web';
import type { FileTransfer } from './fileTransfer.types';

const parseHeaders = (lines: string) =>
  Object.fromEntries(
    lines
      .split('\r\n')
      .filter(Boolean)
      .map((line) => {
        const colon = line.indexOf(':');
        return [line.slice(0, colon).toLowerCase(), line.slice(colon + 1).trim()];
      }),
  );

export const fileTransfer: FileTransfer = {
  async put(url, address, { range, ...options } = {}) {
    const file = await openFile(address);
    if (range && range.end > file.size)
      throw new RangeError(`The file has no bytes from ${range.start} to ${range.end}`);
    // Without a type of its own a body goes out with the caller's headers only.
    const body = file.slice(range?.start, range?.end, '');
    const answer = await request({ method: 'PUT', url, body, ...options });
    return {
      status: answer.status,
      headers: parseHeaders(answer.getAllResponseHeaders()),
      body: await (answer.response as Blob).text(),
    };
  },
};
