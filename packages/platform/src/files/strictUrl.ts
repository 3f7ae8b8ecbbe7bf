const ORIGIN = /^\w+:\/\/[^/?#]*/;

/** Encodes characters that browsers and servers accept, but Android's downloads reject. */
export function toStrictUrl(url: string) {
  const [origin = ''] = ORIGIN.exec(url) ?? [];
  return origin + url.slice(origin.length).replace(/[\s"<>[\\\]^`{|}]|%(?![\da-f]{2})/gi, encodeURIComponent);
}
