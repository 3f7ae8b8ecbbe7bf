import { TurboModuleRegistry } from 'react-native';
import type { NativeAesForms } from './nativeAes.types';

/** Both forms are optional: a build without the maker's module has neither. */
export const nativeAes = {
  current: TurboModuleRegistry.get('AesEncryption') ?? undefined,
  older: TurboModuleRegistry.get('Encryption') ?? undefined,
} as NativeAesForms;
