import { type SitemapType, useSitemap } from 'expo-router';
import { useEffect } from 'react';
import { registerPages } from './pageRegistry';

// "./(tabs)/mine.tsx" is the page "(tabs)/mine", "./(tabs)/_layout.tsx" the group "(tabs)".
const toName = (file: string) => file.replace(/^\.\//, '').replace(/(\/_layout)?\.\w+$/, '');

const listNames = ({ contextKey, children }: SitemapType): string[] => [
  toName(contextKey),
  ...children.flatMap(listNames),
];

/** Learns from the router which pages the app has. */
export function useRegisterPages() {
  const sitemap = useSitemap();
  useEffect(() => registerPages(sitemap ? listNames(sitemap) : []), [sitemap]);
}
