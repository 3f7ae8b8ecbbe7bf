import { type Api, ApiError, type Call } from '../api.ts';
import type { ServiceData } from '../database.ts';
import { readName } from '../forms.ts';

/** Lets users rename and delete their own digital humans or voices. */
export function registerOwnItems(api: Api, path: string, kind: 'digitalHumans' | 'voices', notFoundMessage: string) {
  function findOwnItem({ requireUser, body, database }: Call) {
    const { passid } = requireUser();
    const items: ServiceData[typeof kind][number][] = database.data[kind];
    const index = items.findIndex((item) => item.id === body.id && item.passid === passid);
    const item = items[index];
    if (!item) throw new ApiError(notFoundMessage);
    return { items, index, item };
  }
  api.post(`${path}/update`, (call) => {
    findOwnItem(call).item.name = readName(call.body.name, '名称');
    call.database.save();
    return { success: true };
  });
  api.post(`${path}/delete`, (call) => {
    const { items, index } = findOwnItem(call);
    items.splice(index, 1);
    call.database.save();
    return { success: true };
  });
}
