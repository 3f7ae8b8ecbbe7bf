import { useRoute } from 'expo-router';

/**
 * The page's parameters. The router's own hooks decode their values twice, which breaks signed URLs. If a parameter is
 * repeated, only its first value is returned.
 */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params: object = useRoute().params ?? {};
  const entries = Object.entries(params).flatMap(([name, value]) => {
    const [first] = [value].flat();
    return first == null ? [] : [[name, String(first)]];
  });
  return Object.fromEntries(entries);
}
