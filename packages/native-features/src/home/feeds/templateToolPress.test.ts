import { router } from 'expo-router';
import { useTouristModeStore } from '../../account/touristMode';
import type { HomeToolItem } from '../../core/api/systemApi';
import { bang } from '../../core/reports/bang';
import { showToast } from '../../core/toast';
import { openTemplateTool } from './templateToolPress';

jest.mock('../../core/toast');
jest.mock('../../core/reports/bang');

const push = jest.spyOn(router, 'push').mockImplementation(() => {});
const tool = (clip_type: number, template_video_url = ''): HomeToolItem => ({
  ...{ clip_type, template_video_url, tool_name: '成语故事', tool_icon: '' },
});
const BATCH = tool(24);

beforeEach(() => jest.clearAllMocks());

it.each([
  ['a template with a video', tool(25, 'https://cdn/cygs.mp4'), false, '/(videoClip)/template-detail'],
  ['batch creation', BATCH, true, '/(batch)/batchUploadCreate'],
  ['batch creation for a guest', BATCH, false, '/login'],
])('%s opens its page', (_case, pressed, tourist_mode, pathname) => {
  useTouristModeStore.setState({ tourist_mode });
  openTemplateTool(pressed);
  expect(push).toHaveBeenCalledWith(expect.objectContaining({ pathname }));
  expect(bang).toHaveBeenCalledWith(expect.objectContaining({ actionID: 'click', column1: String(pressed.clip_type) }));
});

it('a template without a video is still to come', () => {
  openTemplateTool(tool(25));
  expect(push).not.toHaveBeenCalled();
  expect(showToast).toHaveBeenCalledWith('敬请期待');
});
