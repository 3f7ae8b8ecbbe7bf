/**
 * Runs `action` for all items in order, for up to `limit` of them at the same time. After an error it starts no further
 * ones, waits for those that are running, and rejects.
 */
export async function forEachConcurrently<Item>(items: Item[], limit: number, action: (item: Item) => Promise<void>) {
  const queue = items.values();
  const errors: unknown[] = [];
  const processQueue = async () => {
    for (const item of queue) {
      await action(item).catch((error: unknown) => errors.push(error));
      if (errors.length > 0) return;
    }
  };
  await Promise.all(Array.from({ length: limit }, processQueue));
  if (errors.length > 0) throw errors[0];
}
