import { randomUUID } from 'node:crypto';
import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import { type Api, type Call, Refusal, readCount } from '../api.ts';
import { findPackage, nameIn, packageAddressOf } from '../comicPictures.ts';
import { assertValid, readName, readText } from '../forms.ts';
import { sample } from '../samples.ts';
import { createTask } from '../tasks/createTask.ts';
import { runTask, TaskStatus } from '../tasks/taskRun.ts';
import type { Comic, Task } from '../world.ts';
import { describeCharacter } from './comicChapter.ts';
import {
  ALL_IMAGES,
  CHARACTERS,
  FAILED,
  FIRST_IMAGE,
  GENERATING,
  look,
  MOST_IMAGES,
  redrawCharacter,
  redrawScene,
  STEPS,
  SUCCESS,
} from './comicStudio.ts';
import { findTask } from './tasks.ts';

const STEP_NAMES = ['UNSPECIFIED', 'CHARACTER', 'FIRST_IMAGE', 'COMIC'].map((name) => `AI_COMIC_STEP_${name}`);

const STYLES = { 卡通绘本: 'cartoon', 仙侠国风: 'immortal', 都市写实: 'city', 赛博霓虹: 'cyber', 悬疑暗黑: 'horror' };
/** Theirs, or one that the user brings along. */
const STYLE_VALUES = [...Object.values(STYLES), 'custom'];
const RATIOS = ['3:4', '9:16', '1:1', '4:3', '16:9'];
const LIMITS = { novel_chapter_min_length: 500, novel_chapter_max_length: 6000, novel_name_max_length: 20 };

const getConfig = (call: Call) => ({
  ...LIMITS,
  steps: ['导入文章', '生成角色图', '首图预览', '生成漫画'].map((step_name, step_id) => ({ step_id, step_name })),
  styles: [
    ...Object.entries(STYLES).map(([name, value], index) => ({
      ...{ name, value, is_default: index === 0 },
      image_url: sample(call, `tools/styles/${value}.jpg`),
    })),
    { name: '自定义画风', value: 'custom', image_url: '', is_default: false },
  ],
  aspect_ratios: RATIOS,
  custom_style_reference_supported: true,
});

type ComicTask = Task & { comic: Comic };
const isComic = (task: Task): task is ComicTask => task.comic !== undefined;

function find(call: Call) {
  const task = findTask(call, call.body.task_id ?? call.query.task_id);
  if (!isComic(task)) throw new Refusal('任务不存在');
  const isRunning = runTask(task).state.task_status === TaskStatus.running;
  return { task, comic: task.comic, isDrawing: (step: number) => isRunning && task.comic.step === step };
}

function begin({ memory }: Call, task: ComicTask, step: keyof typeof STEPS, count = 0) {
  const problem = STEPS[step](task.comic, count);
  Object.assign(task.comic, { step, problem });
  task.submittedAt = Date.now();
  memory.save();
  return { status: GENERATING, task_id: task.task_id };
}

function readInput(input: Call['body']): Comic['input'] {
  const { aspect_ratio, art_style } = input;
  const novel_text = readText(input.novel_text, '小说章节', LIMITS.novel_chapter_max_length);
  const novel_name = readText(input.novel_name, '小说名称', LIMITS.novel_name_max_length);
  const least = LIMITS.novel_chapter_min_length;
  assertValid(novel_text.length >= least, `小说章节不能少于${least}字`);
  const isOffered = STYLE_VALUES.includes(art_style) && RATIOS.includes(aspect_ratio);
  assertValid(isOffered && input.style_image_url, '请选择画风和画幅比例');
  return { ...input, novel_text, novel_name, aspect_ratio, art_style };
}

function create(call: Call) {
  const { passid } = call.needUser();
  const input = readInput(call.body);
  const comic: Comic = { input, step: CHARACTERS, characters: [], scenes: [], spentWords: [] };
  const name = input.novel_name || `${input.novel_text.slice(0, 10)}…`;
  const task = { ...createTask({ passid, task_type: TASK_TYPES.AI_COMIC, name }), comic };
  call.memory.world.tasks.unshift(task);
  return begin(call, task, CHARACTERS);
}

function submitStep(call: Call) {
  const { task, comic, isDrawing } = find(call);
  const { step, import_input, characters = [], user_unit_count } = call.body;
  assertValid(!isDrawing(comic.step), '任务正在生成，请稍候');
  if (step === STEP_NAMES[CHARACTERS]) {
    comic.input = readInput(import_input);
    return begin(call, task, CHARACTERS);
  }
  if (step === STEP_NAMES[ALL_IMAGES]) return begin(call, task, ALL_IMAGES, readCount(user_unit_count, 1, MOST_IMAGES));
  assertValid(step === STEP_NAMES[FIRST_IMAGE] && characters.length > 0, '请先确认角色');
  return begin(call, task, FIRST_IMAGE);
}

function showCharacter(call: Call, { versions, begunAt, ...character }: Comic['characters'][number]) {
  const { status, pictures } = look(call, { versions, begunAt });
  const isFirst = versions.length === 1;
  return {
    ...character,
    three_view_url: pictures.at(-1) ?? '',
    three_view_status: isFirst ? status : SUCCESS,
    ...(!isFirst && { three_view_retry_status: status }),
  };
}

function showCharacters(call: Call) {
  const { comic, isDrawing } = find(call);
  if (isDrawing(CHARACTERS)) return { extraction_status: GENERATING, characters: [] };
  const problem = comic.step === CHARACTERS ? comic.problem : undefined;
  return {
    extraction_status: problem ? FAILED : SUCCESS,
    error_message: problem,
    characters: comic.characters.map((character) => showCharacter(call, character)),
  };
}

function extract(call: Call) {
  const { input, characters } = find(call).comic;
  const { character_name: name = '', supplement_text = '' } = call.body;
  if (!name || !input.novel_text.includes(name)) return { status: FAILED, error_message: `小说原文中没有“${name}”` };
  const character = describeCharacter(input.novel_text, name, characters.length);
  return { status: SUCCESS, character: { ...character, supplement_text } };
}

function showUnits(call: Call) {
  const { comic, isDrawing } = find(call);
  const isFirstDrawing = isDrawing(FIRST_IMAGE) || isDrawing(ALL_IMAGES);
  return comic.scenes.map((scene, index) => {
    const { status, pictures } = isFirstDrawing ? { status: GENERATING, pictures: [] } : look(call, scene);
    const chosen = Math.min(scene.chosen, pictures.length - 1);
    return {
      unit_id: String(index + 1),
      unit_index: index + 1,
      image_status: status,
      image_url: pictures[chosen] ?? '',
      image_versions: pictures.map((image_url, version) => ({
        ...{ version_id: String(version + 1), image_url, is_selected: version === chosen },
        created_at: new Date(scene.askedAt[version] ?? 0).toISOString(),
      })),
      story_summary: scene.story_summary,
      source_text: scene.source_text,
      character_names: comic.characters.map(({ name }) => name).filter((name) => scene.source_text.includes(name)),
      is_golden_unit: index === 0,
    };
  });
}

function showFirstImage(call: Call) {
  const { comic, isDrawing } = find(call);
  const units = showUnits(call);
  const [first] = units;
  return {
    chapter_parse_status: isDrawing(FIRST_IMAGE) ? GENERATING : SUCCESS,
    first_image: first && { ...first, status: first.image_status },
    units,
    unit_count: units.length,
    min_generate_unit_count: Math.ceil(units.length / 2),
    max_generate_unit_count: Math.min(MOST_IMAGES, units.length + 4),
    import_input: comic.input,
  };
}

function showCollection(call: Call) {
  const { comic, task } = find(call);
  const page = readCount(call.query.page, 1, MOST_IMAGES);
  const size = readCount(call.query.pageSize, MOST_IMAGES, MOST_IMAGES);
  const units = comic.step === ALL_IMAGES ? showUnits(call) : [];
  return {
    task_id: task.task_id,
    current_step: STEP_NAMES[comic.step],
    import_input: comic.input,
    novel_name: comic.input.novel_name,
    units: units.slice((page - 1) * size, page * size),
    unit_count: units.length,
    success_count: units.filter(({ image_status }) => image_status === SUCCESS).length,
  };
}

function findUnit(call: Call) {
  const { comic } = find(call);
  const unit_id = String(call.body.unit_id ?? call.query.unit_id);
  const scene = comic.scenes[Number(unit_id) - 1];
  if (!scene) throw new Refusal('图片不存在');
  return { comic, scene, unit_id, show: () => showUnits(call).find((unit) => unit.unit_id === unit_id) };
}

function chooseVersion(call: Call) {
  const { scene, unit_id, show } = findUnit(call);
  const { task_id, version_id } = call.body;
  if (!scene.versions[Number(version_id) - 1]) return { error_message: '这个版本已不存在' };
  scene.chosen = Number(version_id) - 1;
  call.memory.save();
  return { task_id, unit_id, selected_version_id: version_id, image_url: show()?.image_url };
}

const PACKING_MS = 1500;
const MOST_CHARACTERS = 20;
const LONGEST_WISH = 200;

function createPackage(call: Call) {
  const { comic } = find(call);
  const { image_urls = [] } = call.body;
  assertValid(image_urls.length > 0 && image_urls.length <= MOST_IMAGES, `请选择1到${MOST_IMAGES}张图片`);
  const names: string[] = image_urls.map(nameIn);
  const drawn = comic.scenes.flatMap(({ versions }) => versions);
  assertValid(
    names.every((name) => drawn.includes(name)),
    '图片不存在',
  );
  const package_id = randomUUID();
  comic.packages = { ...comic.packages, [package_id]: { names, begunAt: Date.now() } };
  call.memory.save();
  return { package_id };
}

function showPackage(call: Call) {
  const { package_id = '' } = call.query;
  const asked = findPackage(call.memory, package_id);
  if (!asked) throw new Refusal('下载包不存在');
  const isReady = Date.now() - asked.begunAt >= PACKING_MS;
  return {
    status: `AI_COMIC_PACKAGE_STATUS_${isReady ? 'SUCCESS' : 'GENERATING'}`,
    download_url: isReady ? packageAddressOf(call, package_id) : '',
  };
}

/** Draws the comic of a chapter, in steps that its user confirms. */
export function registerComics(api: Api) {
  const path = '/api/ai/comic';
  api.get(`${path}/config`, getConfig);
  api.post(`${path}/task/create`, create);
  api.post(`${path}/step/submit`, submitStep);

  api.get(`${path}/character/detail`, showCharacters);
  api.post(`${path}/character/extract`, extract);
  api.post(`${path}/character/retry`, (call) => {
    const { three_view_url, three_view_status, three_view_retry_status, error_message, ...described } =
      call.body.character;
    const { comic } = find(call);
    const name = readName(described.name, '人物名称');
    const supplement_text = readText(described.supplement_text, '补充说明', LONGEST_WISH);
    const isKnown = comic.characters.some((character) => character.name === name);
    assertValid(isKnown || comic.characters.length < MOST_CHARACTERS, `人物不能超过${MOST_CHARACTERS}个`);
    redrawCharacter(comic, { ...described, name, supplement_text });
    call.memory.save();
    return { status: GENERATING };
  });

  api.get(`${path}/first_image/detail`, showFirstImage);
  api.post(`${path}/first_image/retry`, (call) => begin(call, find(call).task, FIRST_IMAGE));

  api.get(`${path}/work_collection/detail`, showCollection);
  api.get(`${path}/unit/retry/detail`, (call) => ({ unit: findUnit(call).show() }));
  api.post(`${path}/unit/retry`, (call) => {
    const { comic, scene, unit_id } = findUnit(call);
    redrawScene(comic, scene);
    call.memory.save();
    return { status: GENERATING, task_id: call.body.task_id, resource_id: unit_id };
  });
  api.post(`${path}/unit/image_version/select`, chooseVersion);

  api.post(`${path}/package/create`, createPackage);
  api.get(`${path}/package/detail`, showPackage);
}
