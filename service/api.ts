import { Readable } from 'node:stream';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { httpError, TOO_LONG } from './failures.ts';
import { encryptPayload } from './payloadCipher.ts';
import type { Memory, User } from './world.ts';

const SIGNED_OUT = 401;
const MAX_NESTING = 20;
const MAX_PAGE_SIZE = 1000;
/** Twice what the app's longest text box takes. */
const LONGEST_TEXT = 18_000;

/** The service says no: an answer with this code and message. */
export class Refusal extends Error {
  readonly code: number;
  constructor(message: string, code = 500) {
    super(message);
    this.code = code;
  }
}

/** One call of the app, as a handler sees it. */
export type Call = {
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: a local stand-in reads what the app sends, test after test
  body: Record<string, any>;
  headers: FastifyRequest['headers'];
  memory: Memory;
  user: User | null;
  /** The signed-in user; refuses the call when there is none. */
  needUser: () => User;
  request: FastifyRequest;
  reply: FastifyReply;
};

/** Under which address the app has reached the service. */
export const originOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

/** A whole number that a call names, within its limits. */
export const readCount = (value: unknown, usual: number, most: number) =>
  Math.min(Math.max(1, Math.floor(Number(value)) || usual), most);

/** The part of a list that a call asks for. */
export function takePage<Item>({ query }: Call, items: readonly Item[], usualSize = 20) {
  const page = readCount(query.page, 1, Number.MAX_SAFE_INTEGER);
  const size = readCount(query.page_size, usualSize, MAX_PAGE_SIZE);
  const list = items.slice((page - 1) * size, page * size);
  return { list, page, total_pages: Math.max(1, Math.ceil(items.length / size)) };
}

export type Handler = (call: Call) => unknown;

/** What a test wants an address to do next. */
type ScriptedAnswer = {
  /** Payload of a successful answer. */
  data?: unknown;
  /** Envelope code, with `message`. */
  code?: number;
  message?: string;
  /** HTTP status. */
  status?: number;
  /** The body as it is, instead of an envelope. */
  raw?: string;
  headers?: Record<string, string>;
  delayMs?: number;
  /** Cuts the connection without an answer. */
  cut?: boolean;
  /** How many calls it answers; once unless said otherwise. */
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

function findUser({ world }: Memory, ticket: unknown): User | null {
  if (typeof ticket !== 'string' || !ticket) return null;
  const passid = world.tickets[ticket];
  const user = world.users.find((known) => known.passid === passid);
  if (!user) throw new Refusal('登录已过期，请重新登录', SIGNED_OUT);
  return user;
}

/** Whole forms travel as JSON, which may be longer. */
const isTooLong = (value: unknown) => typeof value === 'string' && value.length > LONGEST_TEXT && !/^[{["]/.test(value);

/** What is sent will be remembered: nothing without end, and nothing so deep that it could not be written to a file. */
function checkBody(body: unknown) {
  let level = [body];
  for (let depth = 0; level.length > 0; depth += 1) {
    if (depth === MAX_NESTING) throw httpError(400, '请求内容不正确');
    if (level.some(isTooLong)) throw new Refusal(TOO_LONG);
    level = level.flatMap((value) => (value && typeof value === 'object' ? Object.values(value) : []));
  }
}

/** Registers one address of the service: encrypted payloads, tickets and refusals are dealt with here. */
export function createApi(app: FastifyInstance, memory: Memory) {
  const register = (method: 'GET' | 'POST', url: string, handler: Handler) =>
    app.route({
      method,
      url,
      async handler(request, reply) {
        try {
          checkBody(request.body);
          const user = findUser(memory, request.headers['x-ticket']);
          const data = await handler({
            query: (request.query ?? {}) as Record<string, string>,
            body: (request.body ?? {}) as Record<string, unknown>,
            headers: request.headers,
            memory,
            user,
            needUser() {
              if (!user) throw new Refusal('请先登录', SIGNED_OUT);
              return user;
            },
            request,
            reply,
          });
          if (reply.sent) return reply;
          // A text that the app reads while it is written.
          if (data instanceof Readable) return reply.type('text/event-stream').send(data);
          return { code: 200, data: encryptPayload(data ?? {}), message: '' };
        } catch (error) {
          if (!(error instanceof Refusal)) throw error;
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

/** Lets tests decide what an address answers next and, where calls are recorded, read what has arrived. */
export function createScript(app: FastifyInstance, isRecorded: boolean) {
  const requests: RecordedRequest[] = [];
  const waiting = new Map<string, ScriptedAnswer[]>();

  const matches = (pattern: string, path: string) =>
    pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;

  function takeNext(path: string) {
    const [, queue] = [...waiting].find(([pattern, answers]) => answers.length > 0 && matches(pattern, path)) ?? [];
    const next = queue?.[0];
    if (!queue || !next) return null;
    next.times = (next.times ?? 1) - 1;
    if (next.times <= 0) queue.shift();
    return next;
  }

  app.addHook('preHandler', async (request, reply) => {
    const path = request.url.split('?')[0] ?? '';
    if (!/^\/(api|merchant|maker|storage)\//.test(path)) return;
    if (isRecorded)
      requests.push({
        method: request.method,
        path,
        query: (request.query ?? {}) as Record<string, string>,
        body: request.body,
        headers: request.headers,
        at: Date.now(),
      });
    const answer = takeNext(path);
    if (!answer) return;
    if (answer.delayMs) await wait(answer.delayMs);
    if (answer.cut) {
      reply.hijack();
      // Without the head of an answer browsers would quietly send the request once more.
      reply.raw.writeHead(200, { 'access-control-allow-origin': '*', 'content-length': 100 });
      reply.raw.write('{', () => request.raw.socket.destroy());
      return;
    }
    const isOnlyDelay = Object.keys(answer).every((name) => name === 'delayMs' || name === 'times');
    if (isOnlyDelay) return;
    const { data, code = 200, message = '', status = 200, raw, headers = {} } = answer;
    return reply
      .code(status)
      .headers(headers)
      .header('content-type', raw === undefined ? 'application/json' : 'text/html')
      .send(raw ?? JSON.stringify({ code, data: data === undefined ? '' : encryptPayload(data), message }));
  });

  return {
    requests,
    /** Calls of one address, oldest first. */
    requestsTo: (path: string) => requests.filter((request) => request.path === path),
    /** A "*" at the end of the path stands for anything. */
    answerNext(path: string, answer: ScriptedAnswer) {
      waiting.set(path, [...(waiting.get(path) ?? []), { ...answer }]);
    },
  };
}
