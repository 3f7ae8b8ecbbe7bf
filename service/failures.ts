import type { FastifyError, FastifyInstance } from 'fastify';

const INTERNAL = 500;
const TOO_LARGE = 413;
export const TOO_LONG = '内容过长，请缩短后重试';

/** Makes a call fail with an HTTP status, and the message that the app may show. */
export const httpError = (statusCode: number, message: string) => Object.assign(new Error(message), { statusCode });

function explain(code: number, { message }: Error) {
  if (code >= INTERNAL) return '服务出错了，请稍后再试';
  return code === TOO_LARGE ? TOO_LONG : message;
}

/** What the service itself got wrong is told in its terminal only: such errors name files of this machine. */
export function answerFailures(app: FastifyInstance) {
  app.setErrorHandler((error: FastifyError, request, reply) => {
    const code = error.statusCode ?? INTERNAL;
    const hasLeft = error.code === 'ECONNRESET';
    if (code >= INTERNAL && !hasLeft) console.error(`${request.method} ${request.url}`, error);
    return reply.code(code).send({ code, message: explain(code, error) });
  });
}
