import { handleNavigateWithLogin } from '../../account/loginGate';
import type { HomeToolItem } from '../../core/api/systemApi';
import { openPage } from '../../core/navigation/openPage';
import { bang } from '../../core/reports/bang';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';

export function postTemplateTool(actionID: 'show' | 'click', { clip_type }: HomeToolItem) {
  if (clip_type) bang({ actionID, type: 'upper', pageName: 'fansPage', column1: String(clip_type) });
}

export function openTemplateTool(tool: HomeToolItem) {
  const { clip_type, tool_name, template_video_url } = tool;
  if (!clip_type) return;
  postTemplateTool('click', tool);
  if (clip_type === TASK_TYPES.BATCH_ORIGINAL)
    handleNavigateWithLogin(() => openPage({ pathname: '/(batch)/batchUploadCreate' }));
  else if (template_video_url)
    openPage({
      pathname: '/(videoClip)/template-detail',
      params: { templateId: clip_type, templateTitle: tool_name, templateUrl: template_video_url, source: 'upper' },
    });
  else showToast('敬请期待');
}
