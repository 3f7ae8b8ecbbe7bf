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
  async put(url, path, { range, ...options } = {}) {
    const file = await openFile(path);
    if (range && range.end > file.size)
      throw new RangeError(`The file has no bytes from ${range.start} to ${range.end}`);
    // The empty type prevents a `content-type` header that the caller has not set.
    const body = file.slice(range?.start, range?.end, '');
    const response = await request({ method: 'PUT', url, body, ...options });
    return {
      status: response.status,
      headers: parseHeaders(response.getAllResponseHeaders()),
      body: await (response.response as Blob).text(),
    };
  },
};
