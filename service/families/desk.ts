import { createReadStream } from 'node:fs';
import type { FastifyInstance } from 'fastify';
import type { Memory } from '../world.ts';

const PAGE = new URL('./desk.html', import.meta.url);
const ICON = new URL('../../art/app/icon.png.svg', import.meta.url);

/** For visitors at a desk: the app in the frame of a phone, with the phone's keys and messages beside it. */
export function registerDesk(app: FastifyInstance, { world }: Memory) {
  app.get('/desk', (_request, reply) => reply.type('text/html; charset=utf-8').send(createReadStream(PAGE)));
  app.get('/desk/icon.svg', (_request, reply) => reply.type('image/svg+xml').send(createReadStream(ICON)));
  app.get('/desk/sms-codes', async () =>
    Object.entries(world.smsCodes)
      .map(([number, code]) => ({ number, code }))
      .reverse(),
  );
}
