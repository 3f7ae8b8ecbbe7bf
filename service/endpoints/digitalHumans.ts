import { type Api, type Call, getPage } from '../api.ts';
import { assertValid, isUrl, readName } from '../forms.ts';
import { getSampleUrl } from '../samples.ts';
import { getTaskProgress, TaskStatus } from '../tasks/taskProgress.ts';
import type { Task, World } from '../world.ts';
import { registerOwnItems } from './ownItems.ts';

const CREATING = 1;
export const READY = 2;
const FAILED = 3;
const BUILT_IN = 1;
const OWN = 2;

const DEFAULT_NAME = '我的数字人';

const getName = ({ title }: Task['request']) => readName(title || DEFAULT_NAME, '数字人名称');

export function checkDigitalHuman(request: Call['body']) {
  const { resource_urls } = request;
  getName(request);
  assertValid(Array.isArray(resource_urls) && resource_urls.length === 1, '请上传一张照片');
  assertValid(isUrl(resource_urls[0]), '照片地址无效，请重新上传');
}

/** Adds a digital human with the photo of the task. */
export function addDigitalHuman(world: World, { task_id, passid, request }: Task) {
  const [avatar = ''] = Array.isArray(request.resource_urls) ? request.resource_urls : [];
  world.digitalHumans.unshift({
    id: Number(task_id),
    passid,
    name: getName(request),
    avatar,
    task_id,
  });
}

function getProgress({ tasks }: World, taskId: string) {
  const task = tasks.find(({ task_id }) => task_id === taskId);
  const { task_status, task_error } = task ? getTaskProgress(task).state : { task_status: TaskStatus.done };
  if (task_error) return { status: FAILED, error_message: task_error.message };
  return { status: task_status === TaskStatus.done ? READY : CREATING, error_message: '' };
}

const listBuiltIn = (call: Pick<Call, 'request'>) =>
  Object.entries({ 小满: 'portrait.jpg', 阿青: 'tools/styles/city.jpg' }).map(([name, photo], index) => ({
    id: index + 1,
    name,
    avatar: getSampleUrl(call, photo),
    image_url: getSampleUrl(call, photo),
    task_id: '',
    status: READY,
    error_message: '',
    source: BUILT_IN,
  }));

/** The user's own digital humans come first. */
export const listDigitalHumans = (call: Pick<Call, 'memory' | 'request' | 'user'>) => [
  ...call.memory.world.digitalHumans
    .filter(({ passid }) => passid === call.user?.passid)
    .map((item) => ({
      ...item,
      ...getProgress(call.memory.world, item.task_id),
      image_url: item.avatar,
      source: OWN,
    })),
  ...listBuiltIn(call),
];

export function registerDigitalHumans(api: Api) {
  api.get('/api/digital_human/list', (call) => {
    call.requireUser();
    return { list: getPage(call, listDigitalHumans(call)).list };
  });

  registerOwnItems(api, '/api/digital_human', 'digitalHumans', '数字人不存在');
}
