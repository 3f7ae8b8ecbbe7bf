import { type Api, type Call, takePage } from '../api.ts';
import { assertValid, isAddress, readName } from '../forms.ts';
import { sample } from '../samples.ts';
import { runTask, TaskStatus } from '../tasks/taskRun.ts';
import type { Task, World } from '../world.ts';
import { registerOwnItems } from './ownItems.ts';

const BEING_MADE = 1;
export const READY = 2;
const FAILED = 3;
const EVERYBODYS = 1;
const OWN = 2;

const USUAL_NAME = '我的数字人';

/** Its creator need not give it one. */
const nameOf = ({ title }: Task['request']) => readName(title || USUAL_NAME, '数字人名称');

export function checkDigitalHuman(request: Call['body']) {
  const { resource_urls } = request;
  nameOf(request);
  assertValid(Array.isArray(resource_urls) && resource_urls.length === 1, '请上传一张照片');
  assertValid(isAddress(resource_urls[0]), '照片地址无效，请重新上传');
}

/** The task's picture becomes a digital human of its user. */
export function startDigitalHuman(world: World, { task_id, passid, request }: Task) {
  const [avatar = ''] = Array.isArray(request.resource_urls) ? request.resource_urls : [];
  world.digitalHumans.unshift({
    id: Number(task_id),
    passid,
    name: nameOf(request),
    avatar,
    task_id,
  });
}

/** It is ready as soon as its task is done. */
function getProgress({ tasks }: World, taskId: string) {
  const task = tasks.find(({ task_id }) => task_id === taskId);
  const { task_status, task_error } = task ? runTask(task).state : { task_status: TaskStatus.done };
  if (task_error) return { status: FAILED, error_message: task_error.message };
  return { status: task_status === TaskStatus.done ? READY : BEING_MADE, error_message: '' };
}

const everybodys = (call: Pick<Call, 'request'>) =>
  Object.entries({ 小满: 'portrait.jpg', 阿青: 'tools/styles/city.jpg' }).map(([name, picture], index) => ({
    id: index + 1,
    name,
    avatar: sample(call, picture),
    image_url: sample(call, picture),
    task_id: '',
    status: READY,
    error_message: '',
    source: EVERYBODYS,
  }));

/** The user's own come first. Guests have none. */
export const listDigitalHumans = (call: Pick<Call, 'memory' | 'request' | 'user'>) => [
  ...call.memory.world.digitalHumans
    .filter(({ passid }) => passid === call.user?.passid)
    .map((known) => ({
      ...known,
      ...getProgress(call.memory.world, known.task_id),
      image_url: known.avatar,
      source: OWN,
    })),
  ...everybodys(call),
];

export function registerDigitalHumans(api: Api) {
  api.get('/api/digital_human/list', (call) => {
    call.needUser();
    return { list: takePage(call, listDigitalHumans(call)).list };
  });

  registerOwnItems(api, '/api/digital_human', 'digitalHumans', '数字人不存在');
}
