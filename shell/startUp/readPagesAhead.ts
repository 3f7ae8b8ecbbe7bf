import { Platform } from 'react-native';

/**
 * In a browser the code of a page comes with its first visit: a press would wait for it, and lead nowhere without a
 * connection. So it comes as soon as the first screen leaves time.
 */
export async function readPagesAhead() {
  if (Platform.OS !== 'web') return;
  const { ctx } = await import('expo-router/_ctx');
  for (const file of ctx.keys()) await ctx(file);
}
