import type { TaskExtra } from '../../creation/taskExtra';
import type { VideoTaskHandOff } from '../../creation/useVideoTaskStore';
import { getAddress, type TemplateForm } from './templateForm';

export type TemplateTask = {
  templateId: string;
  title: string;
  /** The page that asks. */
  from?: 'templateDetail' | 'shopDetail';
};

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
export function buildTemplateHandOff(
  form: TemplateForm,
  taskType: number,
  { title: templateTitle, from = 'templateDetail' }: TemplateTask,
): VideoTaskHandOff {
  const fileParams = form.files
    .map(({ field, value, multiple, is_show, file_type }) => ({
      field,
      value: value.map(getAddress).filter(Boolean),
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
