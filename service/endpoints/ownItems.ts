import { type Api, type Call, Refusal } from '../api.ts';
import { readName } from '../forms.ts';
import type { World } from '../world.ts';

/** Lets users rename and delete what they have made to use it again and again. */
export function registerOwnItems(api: Api, path: string, kind: 'digitalHumans' | 'voices', missing: string) {
  function find({ needUser, body, memory }: Call) {
    const { passid } = needUser();
    const items: World[typeof kind][number][] = memory.world[kind];
    const index = items.findIndex((item) => item.id === body.id && item.passid === passid);
    const item = items[index];
    if (!item) throw new Refusal(missing);
    return { items, index, item };
  }
  api.post(`${path}/update`, (call) => {
    find(call).item.name = readName(call.body.name, '名称');
    call.memory.save();
    return { success: true };
  });
  api.post(`${path}/delete`, (call) => {
    const { items, index } = find(call);
    items.splice(index, 1);
    call.memory.save();
    return { success: true };
  });
}
