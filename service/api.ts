import { Readable } from 'node:stream';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Database, User } from './database.ts';
import { createHttpError, TOO_LONG } from './errors.ts';
import { encryptPayload } from './payloadCipher.ts';
import { signUrls } from './signedUrls.ts';

const SIGNED_OUT = 401;
/** These endpoints send their fields unencrypted beside `code`, and no `data`. */
const WITHOUT_DATA = ['/merchant/tool/', '/api/system/control', '/api/v1/ai_feed/', '/api/video/extract'];
/** These endpoints send `data` unencrypted. */
const UNENCRYPTED = ['/api/system/tutorial/', '/api/system/check/'];
const startsWithAny = (url: string, paths: string[]) => paths.some((path) => url.startsWith(path));
const MAX_NESTING = 20;
const MAX_PAGE_SIZE = 1000;
/** Twice the limit of the app's longest text field. */
const MAX_TEXT_LENGTH = 18_000;

/** A handler throws it to send a response with this code and message. The HTTP status is 200. */
export class ApiError extends Error {
  readonly code: number;
  constructor(message: string, code = 500) {
    super(message);
    this.code = code;
  }
}

/** A request of the app, as its handler receives it. */
export type Call = {
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: the fields depend on the endpoint
  body: Record<string, any>;
  headers: FastifyRequest['headers'];
  database: Database;
  user: User | null;
  /** Returns the signed-in user. Throws if there is none. */
  requireUser: () => User;
  request: FastifyRequest;
  reply: FastifyReply;
};

/** The URL by which the app has reached the service. */
export const getOrigin = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

/** Converts a query parameter into a whole number from 1 to `max`. */
export const readCount = (value: unknown, defaultCount: number, max: number) =>
  Math.min(Math.max(1, Math.floor(Number(value)) || defaultCount), max);

/** Returns the page of a list that `page` and `page_size` select. */
export function getPage<Item>({ query }: Call, items: readonly Item[], defaultSize = 20) {
  const page = readCount(query.page, 1, Number.MAX_SAFE_INTEGER);
  const size = readCount(query.page_size, defaultSize, MAX_PAGE_SIZE);
  const list = items.slice((page - 1) * size, page * size);
  return { list, page, total_pages: Math.max(1, Math.ceil(items.length / size)) };
}

export type Handler = (call: Call) => unknown;

/** A response that a test has prepared. */
type ScriptedResponse = {
  /** Payload of a successful response. */
  data?: unknown;
  /** Envelope code, with `message`. */
  code?: number;
  message?: string;
  /** HTTP status. */
  status?: number;
  /** The whole body, without an envelope. */
  raw?: string;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Breaks the connection during the response. */
  cut?: boolean;
  /** How many requests get this response. Default: 1. */
  times?: number;
};

type RecordedRequest = {
  method: string;
  path: string;
  query: Record<string, string>;
  body: unknown;
  headers: Record<string, unknown>;
  at: number;
};

function findUser({ data }: Database, ticket: unknown): User | null {
  if (typeof ticket !== 'string' || !ticket) return null;
  const passid = data.tickets[ticket];
  const user = data.users.find((candidate) => candidate.passid === passid);
  if (!user) throw new ApiError('登录已过期，请重新登录', SIGNED_OUT);
  return user;
}

/** Forms are sent as JSON text, which may be longer. */
const isTooLong = (value: unknown) =>
  typeof value === 'string' && value.length > MAX_TEXT_LENGTH && !/^[{["]/.test(value);

/** Rejects texts that are too long to store, and values that are nested too deeply for `JSON.stringify`. */
function checkBody(body: unknown) {
  let level = [body];
  for (let depth = 0; level.length > 0; depth += 1) {
    if (depth === MAX_NESTING) throw createHttpError(400, '请求内容不正确');
    if (level.some(isTooLong)) throw new ApiError(TOO_LONG);
    level = level.flatMap((value) => (value && typeof value === 'object' ? Object.values(value) : []));
  }
}

/**
 * Returns functions that register an endpoint. Each endpoint finds the signed-in user, encrypts the payload, and sends
 * an `ApiError` as a response.
 */
export function createApi(app: FastifyInstance, database: Database) {
  const register = (method: 'GET' | 'POST', url: string, handler: Handler) =>
    app.route({
      method,
      url,
      async handler(request, reply) {
        try {
          checkBody(request.body);
          const user = findUser(database, request.headers['x-ticket']);
          const data = await handler({
            query: (request.query ?? {}) as Record<string, string>,
            body: (request.body ?? {}) as Record<string, unknown>,
            headers: request.headers,
            database,
            user,
            requireUser() {
              if (!user) throw new ApiError('请先登录', SIGNED_OUT);
              return user;
            },
            request,
            reply,
          });
          if (reply.sent) return reply;
          if (data instanceof Readable) return reply.type('text/event-stream').send(data);
          if (data === undefined) return { code: 200, message: '' };
          // The app builds the URLs of uploaded files itself, so they have no signature.
          const payload = url.startsWith('/api/resource/') ? data : signUrls(data);
          if (startsWithAny(url, WITHOUT_DATA)) return { code: 200, message: '', ...payload };
          return {
            code: 200,
            data: startsWithAny(url, UNENCRYPTED) ? payload : encryptPayload(payload),
            message: '',
          };
        } catch (error) {
          if (!(error instanceof ApiError)) throw error;
          return { code: error.code, data: '', message: error.message };
        }
      },
    });
  return {
    get: (url: string, handler: Handler) => register('GET', url, handler),
    post: (url: string, handler: Handler) => register('POST', url, handler),
  };
}

export type Api = ReturnType<typeof createApi>;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Lets tests script the next responses and read the recorded requests. */
export function createTestControls(app: FastifyInstance, database: Database, isRecording: boolean) {
  const requests: RecordedRequest[] = [];
  const scriptedResponses = new Map<string, ScriptedResponse[]>();

  const matches = (pattern: string, path: string) =>
    pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

  function dequeueResponse(path: string) {
    const [, queue] =
      [...scriptedResponses].find(([pattern, responses]) => responses.length > 0 && matches(pattern, path)) ?? [];
    const next = queue?.[0];
    if (!queue || !next) return null;
    next.times = (next.times ?? 1) - 1;
    if (next.times <= 0) queue.shift();
    return next;
  }

  app.addHook('preHandler', async (request, reply) => {
    const path = request.url.split('?')[0] ?? '';
    if (!/^\/(api|merchant|maker|storage)\//.test(path)) return;
    if (isRecording)
      requests.push({
        method: request.method,
        path,
        query: (request.query ?? {}) as Record<string, string>,
        body: request.body,
        headers: request.headers,
        at: Date.now(),
      });
    const response = dequeueResponse(path);
    if (!response) return;
    if (response.delayMs) await wait(response.delayMs);
    if (response.cut) {
      reply.hijack();
      // Sends the headers first. Without them browsers silently repeat the request.
      reply.raw.writeHead(200, { 'access-control-allow-origin': '*', 'content-length': 100 });
      reply.raw.write('{', () => request.raw.socket.destroy());
      return;
    }
    const isOnlyDelay = Object.keys(response).every((name) => name === 'delayMs' || name === 'times');
    if (isOnlyDelay) return;
    const { data, code = 200, message = '', status = 200, raw, headers = {} } = response;
    // The app may be renewing its ticket, and would repeat the request with the new one.
    if (code === 401) database.data.tickets = {};
    return reply
      .code(status)
      .headers(headers)
      .header('content-type', raw === undefined ? 'application/json' : 'text/html')
      .send(raw ?? JSON.stringify({ code, data: data === undefined ? '' : encryptPayload(data), message }));
  });

  const delays: { path: string; released: Promise<void>; onClose: () => void }[] = [];
  app.addHook('onSend', async ({ url }, reply, payload) => {
    const delay = delays.find(({ path }) => url.startsWith(path));
    if (!delay) return payload;
    delays.splice(delays.indexOf(delay), 1);
    reply.raw.once('close', delay.onClose);
    await delay.released;
    return payload;
  });

  return {
    requests,
    /** Holds the next response to a path until the returned function is called, which resolves when the response has ended. */
    delayNext(path: string) {
      const released = Promise.withResolvers<void>();
      const closed = Promise.withResolvers<void>();
      delays.push({ path, released: released.promise, onClose: closed.resolve });
      return () => {
        released.resolve();
        return closed.promise;
      };
    },
    /** Recorded requests to a path, oldest first. */
    requestsTo: (path: string) => requests.filter((request) => request.path === path),
    /** A `*` at the end of the path matches any text. */
    respondNext(path: string, response: ScriptedResponse) {
      scriptedResponses.set(path, [...(scriptedResponses.get(path) ?? []), { ...response }]);
    },
  };
}
