import { createReadStream } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyRequest } from 'fastify';

const PAGES = path.join(import.meta.dirname, '../webPages');
const readPage = (name: string) => createReadStream(path.join(PAGES, name));

/** The built app is served at all paths without a route. It keeps its port in the frame of /desk. */
const isApp = ({ is404, routeOptions }: FastifyRequest) => is404 || routeOptions.url === '/*';

/**
 * Serves pages in frames from another port, and thus another origin, so that they can't access the app's storage or
 * window. Must be called before any route is registered.
 */
export function isolateWebPages(app: FastifyInstance) {
  const pageServer = createServer((request, response) => {
    // Responses must not contain URLs with this port, as it changes with every start.
    const { port } = app.server.address() as AddressInfo;
    request.headers.host = request.headers.host?.replace(/:\d+$/, `:${port}`);
    app.routing(request, response);
  });
  const getPort = () => (pageServer.address() as AddressInfo).port;

  app.addHook('onReady', () => new Promise<void>((resolve) => pageServer.listen(0, '127.0.0.1', resolve)));
  app.addHook('onClose', async () => {
    pageServer.close();
    pageServer.closeAllConnections();
  });
  app.addHook('onRequest', async (request, reply) => {
    const { headers, hostname, socket, url } = request;
    if (headers['sec-fetch-dest'] !== 'iframe' || socket.localPort === getPort() || isApp(request)) return;
    return reply.redirect(`http://${hostname}:${getPort()}${url}`);
  });
}

/**
 * Small versions of the web pages of the maker ("h5") and of its sibling product ("s"). They use everything that the
 * app offers to pages.
 */
export async function registerWebPages(app: FastifyInstance) {
  for (const folder of ['h5', 's', 'agreement'])
    await app.register(fastifyStatic, {
      root: path.join(PAGES, folder),
      prefix: `/${folder}/`,
      extensions: ['html'],
      decorateReply: false,
    });
  app.get('/user-center/:page', (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(readPage('userCenter.html')),
  );
  app.get('/upgrade', (_request, reply) => reply.type('text/html; charset=utf-8').send(readPage('upgrade.html')));
}
