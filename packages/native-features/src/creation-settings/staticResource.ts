import type { StaticResource } from '../core/api/creationConfigApi';
import { StaticResourceResponseDefaultData } from './builtInStaticResource';

/** Pages count on these: a null from the service does not replace them. */
const ALWAYS_FILLED = ['deduplication1', 'deduplicationV6', 'volume', 'volume1', 'volume2', 'volume3'] as const;

/** The service's record, with the built-in values for what it leaves out. */
export function normalizeStaticResource(data: StaticResource): StaticResource {
  const builtIn = StaticResourceResponseDefaultData;
  const filled = ALWAYS_FILLED.map((key) => [key, data[key] ?? builtIn[key]]);
  return { ...builtIn, ...data, ...Object.fromEntries(filled) };
}
