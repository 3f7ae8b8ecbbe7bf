import { useRoute } from 'expo-router';

/**
 * The page's parameters as they were sent; the first value of a repeated one. The router's own hooks decode values that
 * are already decoded, which breaks signed URLs.
 */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params: object = useRoute().params ?? {};
  const entries = Object.entries(params).flatMap(([name, value]) => {
    const [first] = [value].flat();
    return first == null ? [] : [[name, String(first)]];
  });
  return Object.fromEntries(entries);
}
