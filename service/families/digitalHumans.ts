/*
 * Keeps the digital humans that users make from a picture, and lists them beside two that
 * everybody sees. A new record holds no status: each listing works it out from the task that the
 * record names, so the two cannot drift apart. Renaming and deleting both look the record up by id
 * and user first, and save the world after the change.
 */
import { type Api, type Call, Refusal, takePage } from '../api.ts';
import { sample } from '../samples.ts';
import { runTask, TaskStatus } from '../tasks/taskRun.ts';
import type { Task, World } from '../world.ts';

export const DIGITAL_HUMAN_CREATE = 192;

const BEING_MADE = 1;
const READY = 2;
const FAILED = 3;
const EVERYBODYS = 1;
const OWN = 2;

/** The task's picture becomes a digital human of its user. */
export function startDigitalHuman(world: World, { task_id, passid, name, request }: Task) {
  // Only the first picture is used. If the request has no list, or an empty one, the avatar is an
  // empty string.
  const [avatar = ''] = Array.isArray(request.resource_urls) ? request.resource_urls : [];
  world.digitalHumans.unshift({
    id: Number(task_id),
    passid,
    name,
    avatar,
    task_id,
  });
}

/** It is ready as soon as its task is done. */
function getProgress({ tasks }: World, taskId: string) {
  const task = tasks.find(({ task_id }) => task_id === taskId);
  // A record whose task is no longer found counts as done, and so as ready. An error is looked at
  // before the status and wins over it.
  const { task_status, task_error } = task ? runTask(task).state : { task_status: TaskStatus.done };
  if (task_error) return { status: FAILED, error_message: task_error.message };
  return { status: task_status === TaskStatus.done ? READY : BEING_MADE, error_message: '' };
}

const everybodys = (call: Call) =>
  ['小满', '阿青'].map((name, index) => ({
    id: index + 1,
    name,
    avatar: sample(call, 'portrait.jpg'),
    image_url: sample(call, 'portrait.jpg'),
    task_id: '',
    status: READY,
    error_message: '',
    source: EVERYBODYS,
  }));

function findOwn({ needUser, body, memory }: Call) {
  const { passid } = needUser();
  const own = memory.world.digitalHumans.find((known) => known.id === body.id && known.passid === passid);
  if (!own) throw new Refusal('数字人不存在');
  return own;
}

export function registerDigitalHumans(api: Api) {
  api.get('/api/digital_human/list', (call) => {
    const { passid } = call.needUser();
    const own = call.memory.world.digitalHumans
      .filter((known) => known.passid === passid)
      .map((known) => ({
        ...known,
        ...getProgress(call.memory.world, known.task_id),
        image_url: known.avatar,
        source: OWN,
      }));
    // The user's own come first, the newest at the top, then the shared ones. Pages are cut from
    // the joined list.
    return { list: takePage(call, [...own, ...everybodys(call)]).list };
  });

  api.post('/api/digital_human/update', (call) => {
    findOwn(call).name = String(call.body.name);
    call.memory.save();
    return { success: true };
  });

  api.post('/api/digital_human/delete', (call) => {
    const { world, save } = call.memory;
    const own = findOwn(call);
    // findOwn returned the stored object itself, so comparing by identity removes exactly that
    // record.
    world.digitalHumans = world.digitalHumans.filter((known) => known !== own);
    save();
    return { success: true };
  });
}
