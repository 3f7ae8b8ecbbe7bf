import { createReadStream } from 'node:fs';
import type { AddressInfo } from 'node:net';
import type { FastifyInstance } from 'fastify';
import type { Database } from '../database.ts';
import { listTriggers } from '../demoTriggers.ts';
import { createHttpError } from '../errors.ts';

const PAGE = new URL('./desk.html', import.meta.url);
const ICON = new URL('../../art/app/icon.png.svg', import.meta.url);

/**
 * Only /desk itself, tests and the browser's address bar may open paths below /desk. No other page may read SMS codes
 * or control tasks. Pages that the app shows in a frame are recognized by their port.
 */
export function protectDesk(app: FastifyInstance) {
  app.addHook('onRequest', async ({ routeOptions, hostname, headers, socket }, reply) => {
    // Checks the route, not the URL: "/%64esk" leads here too.
    if (!routeOptions.url?.startsWith('/desk')) return;
    reply.removeHeader('access-control-allow-origin');
    const isLocalHost = ['127.0.0.1', 'localhost'].includes(hostname);
    const isOwnPort = socket.localPort === (app.server.address() as AddressInfo).port;
    const isOtherSite = /^(cross-site|same-site)$/.test(String(headers['sec-fetch-site']));
    if (!isLocalHost || !isOwnPort || isOtherSite) throw createHttpError(403, '只有调试台可以打开这个地址');
  });
}

/** For desktop browsers: shows the app in the frame of a phone, beside the phone's keys and SMS codes. */
export function registerDesk(app: FastifyInstance, { data }: Database) {
  app.get('/desk', (_request, reply) => reply.type('text/html; charset=utf-8').send(createReadStream(PAGE)));
  app.get('/desk/icon.svg', (_request, reply) => reply.type('image/svg+xml').send(createReadStream(ICON)));
  app.get('/desk/sms-codes', async () =>
    Object.entries(data.smsCodes)
      .map(([number, code]) => ({ number, code }))
      .reverse(),
  );
  app.get('/desk/cues', async () => listTriggers());
}
