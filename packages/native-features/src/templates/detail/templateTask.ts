import type { TaskExtra } from '../../creation/taskExtra';
import type { VideoTaskHandOff } from '../../creation/useVideoTaskStore';
import { getUri, type TemplateForm } from './templateForm';

export type TemplateTask = {
  templateId: string;
  title: string;
  /** The page with the form. */
  from?: 'templateDetail' | 'shopDetail';
};

/** The input that the task's pages show. */
const summarize = ({ texts }: TemplateForm): TaskExtra => ({
  ...Object.fromEntries(
    texts
      .filter(({ is_show, value }) => is_show && value)
      .map(({ title, value }) => [title, value.replaceAll(',', '、')]),
  ),
  isAiTemplate: true,
});

/** The form for batch upload, which creates the task. */
export function buildTemplateHandOff(
  form: TemplateForm,
  taskType: number,
  { title: templateTitle, from = 'templateDetail' }: TemplateTask,
): VideoTaskHandOff {
  const fileParams = form.files
    .map(({ field, value, multiple, is_show, file_type }) => ({
      field,
      value: value.map(getUri).filter(Boolean),
      multiple,
      is_show,
      file_type,
    }))
    .filter(({ value }) => value.length > 0);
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
    extra: JSON.stringify({ from }),
  };
}
