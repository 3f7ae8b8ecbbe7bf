import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Call } from '../api.ts';
import { getShopForm } from '../endpoints/feeds.ts';
import { findTemplate } from '../endpoints/templateSamples.ts';
import { getTemplateForm } from '../endpoints/templates.ts';
import { checkGeneration, isVideoGeneration } from '../endpoints/videoGeneration.ts';
import { checkForm } from '../forms.ts';

/** Throws if the form doesn't fit its template. Unknown templates accept any form. */
export function checkTemplateRequest(call: Call) {
  const { task_type, parameters } = call.body;
  const template = findTemplate(task_type);
  if (template) checkForm(getTemplateForm(call, template), parameters);
  if (task_type === TASK_TYPES.SHOP_TEMPLATE) checkForm(getShopForm(), parameters);
  if (isVideoGeneration(task_type)) checkGeneration(task_type, parameters);
}
