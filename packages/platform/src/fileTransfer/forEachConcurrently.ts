/**
 * Works on a few items at a time, in their order. After a failure no further ones start, those under way end, and the
 * failure is passed on.
 */
export async function forEachConcurrently<Item>(items: Item[], atATime: number, work: (item: Item) => Promise<void>) {
  const queue = items.values();
  const failures: unknown[] = [];
  const lane = async () => {
    for (const item of queue) {
      await work(item).catch((error: unknown) => failures.push(error));
      if (failures.length > 0) return;
    }
  };
  await Promise.all(Array.from({ length: atATime }, lane));
  if (failures.length > 0) throw failures[0];
}
