import { type SitemapType, useSitemap } from 'expo-router';
import { useMemo } from 'react';

// "./(tabs)/mine.tsx" is the page "(tabs)/mine", "./(tabs)/_layout.tsx" the group "(tabs)".
const toName = (file: string) => file.replace(/^\.\//, '').replace(/(\/_layout)?\.\w+$/, '');

const listNames = ({ contextKey, children }: SitemapType): string[] => [
  toName(contextKey),
  ...children.flatMap(listNames),
];

/** The pages and groups that the app has. The router complains about screens that are declared without a file. */
export function useRouteFiles() {
  const sitemap = useSitemap();
  return useMemo(() => new Set(sitemap ? listNames(sitemap) : []), [sitemap]);
}
