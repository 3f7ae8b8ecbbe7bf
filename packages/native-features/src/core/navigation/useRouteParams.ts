import { useRoute } from 'expo-router';

/**
 * The page's parameters as they were sent, of one given twice the first. The router's own hooks decode them once
 * more than they were encoded, which breaks signed addresses.
 */
export function useRouteParams<Name extends string>(): Partial<Record<Name, string>> {
  const params: object = useRoute().params ?? {};
  const texts = Object.entries(params).flatMap(([name, value]) => {
    const [first] = [value].flat();
    return first == null ? [] : [[name, String(first)]];
  });
  return Object.fromEntries(texts);
}
