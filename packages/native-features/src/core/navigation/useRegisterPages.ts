import { type SitemapType, useSitemap } from 'expo-router';
import { useEffect } from 'react';
import { registerPages } from './pageRegistry';

// "./(tabs)/mine.tsx" is the page "(tabs)/mine", "./(tabs)/_layout.tsx" the group "(tabs)".
const toPageName = (file: string) => file.replace(/^\.\//, '').replace(/(\/_layout)?\.\w+$/, '');

const listPageNames = ({ contextKey, children }: SitemapType): string[] => [
  toPageName(contextKey),
  ...children.flatMap(listPageNames),
];

/** Tells `pageRegistry` which pages the router has. */
export function useRegisterPages() {
  const sitemap = useSitemap();
  useEffect(() => registerPages(sitemap ? listPageNames(sitemap) : []), [sitemap]);
}
