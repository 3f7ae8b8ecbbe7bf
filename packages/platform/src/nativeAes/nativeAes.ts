import { TurboModuleRegistry } from 'react-native';
import type { NativeAesModules } from './nativeAes.types';

/** The maker's native modules. A build may include neither of them. */
export const nativeAes = {
  current: TurboModuleRegistry.get('AesEncryption') ?? undefined,
  legacy: TurboModuleRegistry.get('Encryption') ?? undefined,
} as NativeAesModules;
