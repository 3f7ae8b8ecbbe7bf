import type { TemplateTaskRequest } from '../core/api/templateApi';
import type { TaskExtraFile } from '../creation/taskExtra';
import { getFileName } from '../transfer/objectKey';
import type { FlowTask } from './flowTask';
import type { MapUri } from './uploadedUrls';

let fileCount = 0;

function describeFile(uri: string, file_type: TaskExtraFile['file_type']): TaskExtraFile {
  fileCount += 1;
  return { id: `file_${Date.now()}_${fileCount}`, uri, filename: getFileName(uri) || 'file', file_type };
}

export function buildTemplateRequest({ taskType, form, pickedFiles }: FlowTask, mapUri: MapUri): TemplateTaskRequest {
  const fields = (form.fileParams ?? []).map((parameter) => {
    const { fileList } = pickedFiles.find(({ field }) => field === parameter.field) ?? {};
    const uris = fileList?.map(({ uri, localUri }) => uri || localUri || '') ?? parameter.value;
    return { ...parameter, value: uris.filter(Boolean).map(mapUri) };
  });
  const files = fields
    .filter(({ is_show }) => is_show)
    .flatMap(({ value, file_type }) => value.map((uri) => describeFile(uri, file_type)));
  return {
    task_type: taskType,
    parameters: { input_parameters: form.inputParams ?? [], file_input_parameters: fields },
    extra: JSON.stringify({ ...form.extraData, files: files.length > 0 ? files : undefined }),
  };
}
