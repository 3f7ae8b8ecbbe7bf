// The service can sign the URLs of its files. The same file then has a new URL in each response: with another query, or even
// in another folder. So a URL alone identifies nothing.

const removeQuery = (url = '') => url.replace(/[?#].*$/, '');
const getFileName = (url?: string) => removeQuery(url).split('/').at(-1);

/** `name`: stays the same when the URL changes, like the title of a track or the number of an episode. */
type Identity = { name?: string | number; url?: string };

/** Finds an item of an earlier response in a new list. Undefined if the list lacks it, or if several items could be meant. */
export function findSame<Item>(items: readonly Item[], identify: (item: Item) => Identity, previous: Identity) {
  const candidates = items.map((item) => ({ item, identity: identify(item) }));
  const unchanged = candidates.find(
    ({ identity: { name, url } }) => url && url === previous.url && name === previous.name,
  );
  if (unchanged) return unchanged.item;

  const getKeys: ((identity: Identity) => Identity['name'])[] = [({ url }) => removeQuery(url), ({ name }) => name];
  // Different items can have files of the same name, so it only decides if nothing else does.
  if (!previous.name) getKeys.push(({ url }) => getFileName(url));
  for (const getKey of getKeys) {
    const key = getKey(previous);
    const matches = key ? candidates.filter(({ identity }) => getKey(identity) === key) : [];
    if (matches.length === 1) return matches[0]?.item;
  }
  return undefined;
}
