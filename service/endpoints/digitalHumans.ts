import { type Api, type Call, getPage } from '../api.ts';
import type { ServiceData, Task } from '../database.ts';
import { assertValid, isUrl, readName } from '../forms.ts';
import { delayListing, isListed } from '../newItems.ts';
import { getSampleUrl } from '../samples.ts';
import { getTaskProgress, TaskStatus } from '../tasks/taskProgress.ts';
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
export function addDigitalHuman(data: ServiceData, { task_id, passid, request }: Task) {
  const [avatar = ''] = Array.isArray(request.resource_urls) ? request.resource_urls : [];
  const digitalHuman = { id: Number(task_id), passid, name: getName(request), avatar, task_id };
  data.digitalHumans.unshift(digitalHuman);
  delayListing(digitalHuman);
}

function getProgress({ tasks }: ServiceData, taskId: string) {
  const task = tasks.find(({ task_id }) => task_id === taskId);
  const { task_status, task_error } = task ? getTaskProgress(task).state : { task_status: TaskStatus.done };
  if (task_error) return { status: FAILED, error_message: task_error.message };
  return { status: task_status === TaskStatus.done ? READY : CREATING, error_message: '' };
}

type CallContext = Pick<Call, 'database' | 'request' | 'user'>;

type DigitalHuman = { id: number; name: string; avatar?: string; image_url?: string };

/** Some have only one of the two URLs, like in the real service. */
function listBuiltIn(call: CallContext) {
  const photoUrl = getSampleUrl(call, 'portrait.jpg');
  const digitalHumans: DigitalHuman[] = [
    { id: 1, name: '小满', avatar: photoUrl, image_url: photoUrl },
    { id: 2, name: '阿青', image_url: getSampleUrl(call, 'tools/styles/city.jpg') },
  ];
  return digitalHumans.map((item) => ({ ...item, task_id: '', status: READY, error_message: '', source: BUILT_IN }));
}

export const getPhotoUrl = ({ avatar, image_url }: DigitalHuman) => avatar ?? image_url ?? '';

/** The user's own digital humans come first. */
export const listDigitalHumans = (call: CallContext) => [
  ...call.database.data.digitalHumans
    .filter((item) => item.passid === call.user?.passid && isListed(item))
    .map(({ passid: _owner, ...item }) => ({
      ...item,
      ...getProgress(call.database.data, item.task_id),
      image_url: '',
      source: OWN,
    })),
  ...listBuiltIn(call),
];

/** Undefined if the digital human has been deleted. */
export function findPhotoUrl(call: CallContext, selectedId: unknown) {
  const digitalHumans: DigitalHuman[] = [...call.database.data.digitalHumans, ...listBuiltIn(call)];
  const selected = digitalHumans.find(({ id }) => String(id) === selectedId);
  return selected && getPhotoUrl(selected);
}

export function registerDigitalHumans(api: Api) {
  api.get('/api/digital_human/list', (call) => {
    call.requireUser();
    return { list: getPage(call, listDigitalHumans(call)).list };
  });

  registerOwnItems(api, '/api/digital_human', 'digitalHumans', '数字人不存在');
}
