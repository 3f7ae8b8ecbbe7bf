import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { getShopForm } from '../families/feeds.ts';
import { findTemplate } from '../families/templateSamples.ts';
import { getTemplateForm } from '../families/templates.ts';
import { checkGeneration, isVideoGeneration } from '../families/videoGeneration.ts';
import { checkForm } from '../forms.ts';

/** Refuses a form that its template could do nothing with. Templates that are unknown here take what comes. */
export function checkTemplateRequest(call: Call) {
  const { task_type, parameters } = call.body;
  const template = findTemplate(task_type);
  if (template) checkForm(getTemplateForm(call, template), parameters);
  if (task_type === TASK_TYPES.SHOP_TEMPLATE) checkForm(getShopForm(), parameters);
  if (isVideoGeneration(task_type)) checkGeneration(task_type, parameters);
}
