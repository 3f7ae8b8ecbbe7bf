import { createReadStream } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyRequest } from 'fastify';

const PAGES = path.join(import.meta.dirname, '../webPages');
const readPage = (name: string) => createReadStream(path.join(PAGES, name));

/** The app itself is what no other address answers. The desk shows it in a frame. */
const isApp = ({ is404, routeOptions }: FastifyRequest) => is404 || routeOptions.url === '/*';

/**
 * Pages in frames come from a port of their own. That makes them another origin than the app, so they can neither read
 * its storage nor reach into its window. Register this before any address.
 */
export function separateWebPages(app: FastifyInstance) {
  const pages = createServer((request, response) => {
    // This port changes with every start. Addresses that an answer names are to outlast it.
    const { port } = app.server.address() as AddressInfo;
    request.headers.host = request.headers.host?.replace(/:\d+$/, `:${port}`);
    app.routing(request, response);
  });
  const getPort = () => (pages.address() as AddressInfo).port;

  app.addHook('onReady', () => new Promise<void>((resolve) => pages.listen(0, '127.0.0.1', resolve)));
  app.addHook('onClose', async () => {
    pages.close();
    pages.closeAllConnections();
  });
  app.addHook('onRequest', async (request, reply) => {
    const { headers, hostname, socket, url } = request;
    if (headers['sec-fetch-dest'] !== 'iframe' || socket.localPort === getPort() || isApp(request)) return;
    return reply.redirect(`http://${hostname}:${getPort()}${url}`);
  });
}

/** The web pages of the maker and of its sibling product ("s"), small, but with everything that they ask of the app. */
export async function registerWebPages(app: FastifyInstance) {
  for (const family of ['h5', 's', 'agreement'])
    await app.register(fastifyStatic, {
      root: path.join(PAGES, family),
      prefix: `/${family}/`,
      extensions: ['html'],
      decorateReply: false,
    });
  app.get('/user-center/:page', (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(readPage('userCenter.html')),
  );
  app.get('/upgrade', (_request, reply) => reply.type('text/html; charset=utf-8').send(readPage('upgrade.html')));
}
