import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { deleteAccount, findOrCreateUser, revokeTickets } from '../accounts.ts';
import { getOrigin } from '../api.ts';
import type { Database } from '../database.ts';
import { createHttpError } from '../errors.ts';
import { signUrls } from '../signedUrls.ts';
import { checkSmsCode, sendSmsCode } from '../smsCodes.ts';

const PHONE = /^1\d{10}$/;
/** The phone number of the simulated SIM card. */
const ONE_TAP_PHONE = '13800000000';
const ONLINE_CODE_LENGTH = 4;
const TEST_CODE_LENGTH = 6;
const LOGOFF_CODE_LENGTH = 6;

type Body = Record<string, unknown>;

const createBadRequest = (message: string) => createHttpError(400, message);

/** The app gets the rest of the user's data from other endpoints. */
function signIn(database: Database, phone: string, renewedTicket?: string) {
  const user = findOrCreateUser(database, phone);
  const ticket = randomUUID();
  revokeTickets(database.data, user.passid, renewedTicket);
  database.data.tickets[ticket] = user.passid;
  database.save();
  return { ticket, passid: user.passid };
}

const findSignedInUser = ({ data }: Database, ticket: unknown) => {
  const user = data.users.find(({ passid }) => passid === data.tickets[String(ticket)]);
  if (!user) throw createHttpError(401, '登录已过期，请重新登录');
  return user;
};

const getLoginCodeLength = (environment: unknown) =>
  environment === 'online' || !environment ? ONLINE_CODE_LENGTH : TEST_CODE_LENGTH;

/** The maker's own modules: user center, push messages, upgrades and statistics. */
export function registerMaker(app: FastifyInstance, database: Database) {
  const userCenter: Record<string, (body: Body, origin: string) => unknown> = {
    'one-tap-check': (_body, origin) => ({
      phoneNumber: `${ONE_TAP_PHONE.slice(0, 3)}****${ONE_TAP_PHONE.slice(-4)}`,
      protocolName: '运营商认证服务条款',
      protocolUrl: `${origin}/agreement/carrier.html`,
    }),
    'one-tap-login': () => ({ ...signIn(database, ONE_TAP_PHONE), user: { phone: ONE_TAP_PHONE } }),
    'wechat-login': () => {
      throw createBadRequest('请先安装微信');
    },
    'send-login-code': ({ phone, environment }) => {
      if (!PHONE.test(String(phone))) throw createBadRequest('请输入正确的手机号');
      sendSmsCode(database, String(phone), getLoginCodeLength(environment));
      return {};
    },
    'phone-login': ({ phone, code }) => {
      checkSmsCode(database, String(phone), code);
      return { ticket: signIn(database, String(phone)).ticket };
    },
    'auto-login': ({ ticket: current }) => {
      const { ticket } = signIn(database, findSignedInUser(database, current).phone, String(current));
      return { ticket };
    },
    'user-info': ({ ticket }) => {
      const { nickname, avatar, phone } = findSignedInUser(database, ticket);
      return { nickname, avatar, phone };
    },
    logout: ({ ticket }) => {
      revokeTickets(database.data, database.data.tickets[String(ticket)]);
      database.save();
      return {};
    },
    'send-logoff-code': ({ ticket }) => {
      sendSmsCode(database, findSignedInUser(database, ticket).phone, LOGOFF_CODE_LENGTH);
      return {};
    },
    logoff: async ({ ticket, code }) => {
      const user = findSignedInUser(database, ticket);
      checkSmsCode(database, user.phone, code);
      await deleteAccount(database, user);
      return {};
    },
  };

  app.post<{ Params: { operation: string }; Body: Body }>('/maker/user-center/:operation', async (request) => {
    const { operation: name } = request.params;
    const operation = Object.hasOwn(userCenter, name) && userCenter[name];
    if (!operation) throw createBadRequest('没有这个操作');
    return signUrls(await operation(request.body ?? {}, getOrigin(request)));
  });

  app.post('/maker/upgrade/check', async () => ({}));
  // Reports of the other modules. Tests read them from the recorded requests.
  app.post('/maker/:module/:operation', async () => ({}));
}
