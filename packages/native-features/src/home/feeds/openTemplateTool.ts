import { handleNavigateWithLogin } from '../../account/loginGate';
import type { HomeToolItem } from '../../core/api/systemApi';
import { openPage } from '../../core/navigation/openPage';
import { bang } from '../../core/reports/bang';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';

export function postTemplateTool(actionID: 'show' | 'click', taskType: number) {
  if (taskType) bang({ actionID, type: 'upper', pageName: 'fansPage', column1: String(taskType) });
}

export function openTemplateTool({ clip_type, tool_name, template_video_url }: HomeToolItem) {
  if (!clip_type) return;
  postTemplateTool('click', clip_type);
  if (clip_type === TASK_TYPES.BATCH_ORIGINAL)
    handleNavigateWithLogin(() => openPage({ pathname: '/(batch)/batchUploadCreate' }));
  else if (template_video_url)
    openPage({
      pathname: '/(videoClip)/template-detail',
      params: { templateId: clip_type, templateTitle: tool_name, templateUrl: template_video_url, source: 'upper' },
    });
  else showToast('敬请期待');
}
