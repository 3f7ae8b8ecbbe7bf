import type { FastifyError, FastifyInstance } from 'fastify';

const INTERNAL_ERROR = 500;
const PAYLOAD_TOO_LARGE = 413;
export const TOO_LONG = '内容过长，请缩短后重试';

/** Sets the HTTP status of the response, and the message that the app may show. */
export const createHttpError = (statusCode: number, message: string) =>
  Object.assign(new Error(message), { statusCode });

function getPublicMessage(code: number, { message }: Error) {
  if (code >= INTERNAL_ERROR) return '服务出错了，请稍后再试';
  return code === PAYLOAD_TOO_LARGE ? TOO_LONG : message;
}

/** Logs internal errors without sending their messages, which can contain file paths. */
export function registerErrorHandler(app: FastifyInstance) {
  app.setErrorHandler((error: FastifyError, request, reply) => {
    const code = error.statusCode ?? INTERNAL_ERROR;
    const isDisconnected = error.code === 'ECONNRESET';
    if (code >= INTERNAL_ERROR && !isDisconnected) console.error(`${request.method} ${request.url}`, error);
    return reply.code(code).send({ code, message: getPublicMessage(code, error) });
  });
}
