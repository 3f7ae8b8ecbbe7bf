import { getHost } from '@/shell/environments';

/** The URLs of the sibling product's home and shop in the selected environment. */
export async function getHomeUrls() {
  const { dramaSearchUrl } = await getHost('orvo');
  const getPageUrl = (path: string) => new URL(path, dramaSearchUrl).href;
  return {
    main: getPageUrl('/s/index.html'),
    preload: getPageUrl('/s/shop/index.html#/pages/index/index?openNewWebview=1'),
  };
}
