import type { TaskExtra } from '../../creation/taskExtra';
import type { VideoTaskHandOff } from '../../creation/useVideoTaskStore';
import type { TemplateForm, TemplateFormFile } from './templateForm';

const getAddress = ({ localUri, uri }: TemplateFormFile) => localUri || uri;

/** What the task's pages show of the form, under its labels. */
const summarize = ({ texts }: TemplateForm): TaskExtra => ({
  ...Object.fromEntries(
    texts
      .filter(({ is_show, value }) => is_show && value)
      .map(({ title, value }) => [title, value.replaceAll(',', '、')]),
  ),
  isAiTemplate: true,
});

/** The filled form as batch upload takes it, which makes the task of it. */
export function buildTemplateHandOff(form: TemplateForm, taskType: number, templateTitle: string): VideoTaskHandOff {
  const filled = form.files.filter(({ value }) => value.length > 0);
  const fileParams = filled.map(({ field, value, multiple, is_show, file_type }) => ({
    field,
    value: value.map(getAddress),
    multiple,
    is_show,
    file_type,
  }));
  return {
    videoUrls: fileParams.flatMap(({ value }) => value),
    params: {
      taskType,
      templateTitle,
      inputParams: form.texts
        .filter(({ value }) => value.trim())
        .map(({ field, value, is_show }) => ({ field, value, is_show })),
      fileParams,
      extraData: summarize(form),
    },
    extra: JSON.stringify({ from: 'templateDetail' }),
  };
}
