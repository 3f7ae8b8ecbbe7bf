import type { FastifyInstance } from 'fastify';
import encodeQR from 'qr';
import { originOf } from '../api.ts';

/** The QR picture on every invitation poster, which leads to the app. Test environments have one of their own. */
export function serveInvitation(app: FastifyInstance) {
  app.get('/velkai/qrcode/:picture(^inviteurl(?:-st1)?).png', async (request, reply) => {
    const modules = encodeQR(`${originOf(request)}/`, 'raw', { scale: 12 });
    const { default: sharp } = await import('sharp');
    const pixels = Uint8Array.from(modules.flat(), (isDark) => (isDark ? 0 : 255));
    const picture = sharp(pixels, { raw: { width: modules.length, height: modules.length, channels: 1 } });
    return reply.type('image/png').send(await picture.png().toBuffer());
  });
}
