import type { FastifyInstance } from 'fastify';
import encodeQR from 'qr';
import { getOrigin } from '../api.ts';

/** The QR code on invitation posters, which leads to the app. Test environments use `inviteurl-st1`. */
export function serveInvitationQrCode(app: FastifyInstance) {
  app.get('/velkai/qrcode/:picture(^inviteurl(?:-st1)?).png', async (request, reply) => {
    const modules = encodeQR(`${getOrigin(request)}/`, 'raw', { scale: 12 });
    const { default: sharp } = await import('sharp');
    const pixels = Uint8Array.from(modules.flat(), (isDark) => (isDark ? 0 : 255));
    const image = sharp(pixels, { raw: { width: modules.length, height: modules.length, channels: 1 } });
    return reply.type('image/png').send(await image.png().toBuffer());
  });
}
