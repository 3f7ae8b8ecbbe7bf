import type { Page } from '@playwright/test';
import type { Service } from '../service/startService';
import { button, expect, expectTask, expectVideo, finishTasksOnPage, pressBack, test } from './fixtures';
import { signIn, signInByOneTap } from './signIn';

const SUBMIT = '/api/task/submit/templete';
/** A template whose form has a name and default photos. */
const ALBUM = 215;
/** A template whose form has a photo. */
const DANCE = 213;
/** A template whose form has a text and a resolution. */
const STORY = 218;

const submitButton = (page: Page) => button(page, '立即做同款').last();
const themeField = (page: Page) => page.getByRole('textbox', { name: '主题' });

async function openForm(page: Page, templateId: number) {
  await page.goto(`/template-detail?templateId=${templateId}&templateTitle=同款`);
  await submitButton(page).tap();
  await expect(page.getByRole('dialog')).toBeVisible();
}

const getSubmissions = ({ requestsTo }: Service) =>
  requestsTo(SUBMIT).map(({ body }) => {
    const { extra, ...task } = body as { extra: string };
    return { ...task, extra: JSON.parse(extra) };
  });

test('the user can create a video from a default and a picked photo', async ({ page, service }) => {
  await signIn(page, service.url);
  await openForm(page, ALBUM);
  await submitButton(page).tap();
  await expect(page.getByText('请填写主角名字')).toBeVisible();
  await page.getByRole('textbox', { name: '主角名字' }).fill('团团,小满');
  await button(page, '移除上传照片2').tap();
  await button(page, '添加上传照片').tap();
  await button(page, '同意').tap();
  await page.getByRole('checkbox', { name: '帆布包' }).tap();
  await button(page, '确定(2)').tap();
  await expect(button(page, '预览上传照片2')).toBeVisible();
  await submitButton(page).tap();

  await expectTask(page);
  await finishTasksOnPage(page, service);
  await expectVideo(page);
  const defaultPhoto = `${service.url}/samples/cake.jpg`;
  const pickedPhoto = expect.stringMatching(/^http.*\.jpg$/);
  const logo = `${service.url}/samples/bag.jpg`;
  await expect
    .poll(() => getSubmissions(service))
    .toEqual([
      {
        task_type: ALBUM,
        parameters: {
          input_parameters: [
            { field: 'title', value: '团团,小满', is_show: true },
            { field: 'style', value: '扶财神起来', is_show: false },
          ],
          file_input_parameters: [
            {
              field: 'image_urls',
              value: [defaultPhoto, pickedPhoto],
              file_type: 'image',
              multiple: true,
              is_show: true,
            },
            { field: 'logo_urls', value: [logo], file_type: 'image', multiple: false, is_show: false },
          ],
        },
        extra: {
          主角名字: '团团、小满',
          isAiTemplate: true,
          files: [defaultPhoto, pickedPhoto].map((uri) => expect.objectContaining({ uri })),
        },
      },
    ]);
});

test('the form keeps its text after a rejection', async ({ page, service }) => {
  await signIn(page, service.url);
  await openForm(page, STORY);
  service.respondNext(SUBMIT, { code: 500, message: '主题不能使用' });
  await themeField(page).fill('山里的雨');
  await submitButton(page).tap();
  await expect(page.getByText('主题不能使用')).toBeVisible();
  await expect(themeField(page)).toHaveValue('山里的雨');

  await button(page, '田螺姑娘的秘密').tap();
  await button(page, '分辨率').tap();
  await page.getByRole('radio', { name: '1080' }).tap();
  await button(page, '确认').tap();
  await submitButton(page).tap();
  await expectTask(page);
  await expect
    .poll(() => getSubmissions(service).map(({ extra }) => extra))
    .toEqual([
      { 主题: '山里的雨', 分辨率: '720', isAiTemplate: true },
      { 主题: '田螺姑娘的秘密', 分辨率: '1080', isAiTemplate: true },
    ]);
});

test('the form keeps its photo after a rejection', async ({ page, service }) => {
  await signIn(page, service.url);
  await openForm(page, DANCE);
  service.respondNext(SUBMIT, { code: 500, message: '照片里没有人' });
  await button(page, '添加上传照片').tap();
  await button(page, '同意').tap();
  await page.getByRole('button', { name: '青瓷杯' }).tap();
  await expect(button(page, '预览上传照片1')).toBeVisible();
  await submitButton(page).tap();
  await expect(page.getByText('照片里没有人')).toBeVisible();
  await pressBack(page);
  await expect(button(page, '预览上传照片1')).toBeVisible();
});

test('a retry of a template submits the same texts and files', async ({ page, service }) => {
  service.database.data.taskOutcome = 'failure';
  await signIn(page, service.url);
  await openForm(page, ALBUM);
  await page.getByRole('textbox', { name: '主角名字' }).fill('阿青');
  await button(page, '移除上传照片1').tap();
  await submitButton(page).tap();
  await expectTask(page);
  await finishTasksOnPage(page, service);
  await button(page, '重试').tap();
  await submitButton(page).tap();
  await submitButton(page).tap();
  await expectTask(page);
  await expect.poll(() => getSubmissions(service)).toHaveLength(2);
  const [first, second] = getSubmissions(service);
  expect(second).toEqual({ ...first, extra: expect.objectContaining({ 主角名字: '阿青' }) });
});

test('the submission of a template continues after a new login', async ({ page, service }) => {
  await signIn(page, service.url);
  await openForm(page, STORY);
  service.respondNext(SUBMIT, { code: 401, message: '请先登录' });
  await themeField(page).fill('山里的雨');
  await submitButton(page).tap();
  await signInByOneTap(page);
  await expectTask(page);
  await expect.poll(() => getSubmissions(service).map(({ extra }) => extra.主题)).toEqual(['山里的雨', '山里的雨']);
});

test('each example of a template keeps its own form', async ({ page }) => {
  await openForm(page, STORY);
  await themeField(page).fill('山里的雨');
  await pressBack(page);
  const video = page.locator('video');
  const firstVideoUrl = await video.getAttribute('src');
  await page.getByRole('tab', { name: '示例2', exact: true }).tap();
  await expect(video).not.toHaveAttribute('src', firstVideoUrl ?? '');
  await expect(video).toHaveJSProperty('paused', false);
  await submitButton(page).tap();
  await expect(themeField(page)).toHaveValue('田螺姑娘的秘密');

  await pressBack(page);
  await page.getByRole('tab', { name: '示例1', exact: true }).tap();
  await submitButton(page).tap();
  await expect(themeField(page)).toHaveValue('山里的雨');
});
