const ORIGIN = /^\w+:\/\/[^/?#]*/;

/** Android's downloads refuse an address over signs that browsers and servers take as they are. */
export function toStrictUrl(url: string) {
  const [origin = ''] = ORIGIN.exec(url) ?? [];
  return origin + url.slice(origin.length).replace(/[\s"<>[\\\]^`{|}]|%(?![\da-f]{2})/gi, encodeURIComponent);
}
