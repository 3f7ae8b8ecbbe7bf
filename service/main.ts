import { startService } from './startService.ts';

const DEFAULT_PORT = 8787;

const service = await startService({
  port: Number(process.env.PORT ?? DEFAULT_PORT),
  site: process.env.SITE,
  directory: new URL('../service-data', import.meta.url).pathname,
});

console.log(process.env.SITE ? `青梧映帧AI 已就绪，请打开 ${service.url}/desk` : `本地服务 ${service.url}`);

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => service.close().then(() => process.exit(0)));
}
