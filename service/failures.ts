import type { FastifyError, FastifyInstance } from 'fastify';

const INTERNAL = 500;

/** Makes a call fail with an HTTP status, and the message that the app may show. */
export const httpError = (statusCode: number, message: string) => Object.assign(new Error(message), { statusCode });

/** What the service itself got wrong is told in its terminal only: such errors name files of this machine. */
export function answerFailures(app: FastifyInstance) {
  app.setErrorHandler((error: FastifyError, request, reply) => {
    const code = error.statusCode ?? INTERNAL;
    const isOwnFault = code >= INTERNAL;
    if (isOwnFault) console.error(`${request.method} ${request.url}`, error);
    return reply.code(code).send({ code, message: isOwnFault ? '服务出错了，请稍后再试' : error.message });
  });
}
