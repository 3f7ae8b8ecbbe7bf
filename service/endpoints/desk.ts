import { createReadStream } from 'node:fs';
import type { AddressInfo } from 'node:net';
import type { FastifyInstance } from 'fastify';
import { listTriggers } from '../demoTriggers.ts';
import { httpError } from '../failures.ts';
import type { Memory } from '../world.ts';

const PAGE = new URL('./desk.html', import.meta.url);
const ICON = new URL('../../art/app/icon.png.svg', import.meta.url);

/**
 * Everything below /desk is for the desk itself, for tests and for the browser's address bar. No other page may read an
 * SMS code or change how tasks end, also none that the app shows in a frame: those come from another port.
 */
export function guardDesk(app: FastifyInstance) {
  app.addHook('onRequest', async ({ routeOptions, hostname, headers, socket }, reply) => {
    // Not the address as it was typed: "/%64esk" leads here too.
    if (!routeOptions.url?.startsWith('/desk')) return;
    reply.removeHeader('access-control-allow-origin');
    const isAskedHere = ['127.0.0.1', 'localhost'].includes(hostname);
    const isOwnPort = socket.localPort === (app.server.address() as AddressInfo).port;
    const isForeign = /^(cross-site|same-site)$/.test(String(headers['sec-fetch-site']));
    if (!isAskedHere || !isOwnPort || isForeign) throw httpError(403, '只有调试台可以打开这个地址');
  });
}

/** For visitors at a desk: the app in the frame of a phone, with the phone's keys and messages beside it. */
export function registerDesk(app: FastifyInstance, { world }: Memory) {
  app.get('/desk', (_request, reply) => reply.type('text/html; charset=utf-8').send(createReadStream(PAGE)));
  app.get('/desk/icon.svg', (_request, reply) => reply.type('image/svg+xml').send(createReadStream(ICON)));
  app.get('/desk/sms-codes', async () =>
    Object.entries(world.smsCodes)
      .map(([number, code]) => ({ number, code }))
      .reverse(),
  );
  app.get('/desk/cues', async () => listTriggers());
}
