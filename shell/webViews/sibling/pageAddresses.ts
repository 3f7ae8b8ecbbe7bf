import { getHost } from '@/shell/environments';

/** The sibling's first page and its shop, on the site of the environment that is chosen for it. */
export async function findHomePages() {
  const { dramaSearchUrl } = await getHost('orvo');
  const onSite = (path: string) => new URL(path, dramaSearchUrl).href;
  return {
    main: onSite('/s/index.html'),
    preload: onSite('/s/shop/index.html#/pages/index/index?openNewWebview=1'),
  };
}
