import type {
  AiTemplateDetail,
  TemplateFileParameter,
  TemplateInputParameter,
  TemplateParameters,
} from '../../core/api/templateApi';
import type { TaskSummary } from '../../creation/submittedForms';
import type { MediaKind, PickedMediaAsset } from '../../media/mediaKinds';

export const MAX_FILES = 9;

/** Selected by the user or provided by the template. */
export type TemplateFormFile = Pick<PickedMediaAsset, 'id' | 'uri'> & Partial<PickedMediaAsset>;

/** The user's values by field. All other fields have the template's values. */
export type TemplateFormValues = { [field: string]: string | TemplateFormFile[] };
/** The values of all forms of a template, as its examples can have their own. See `getFormName`. */
export type EnteredForms = { [form: string]: TemplateFormValues | undefined };

export type TemplateTextField = TemplateInputParameter & { value: string };
export type TemplateFileField = Omit<TemplateFileParameter, 'value'> & { value: TemplateFormFile[] };
export type FormTemplate = Pick<AiTemplateDetail, 'templete_parameters'> &
  Partial<Pick<AiTemplateDetail, 'material_media'>>;

/** Contains hidden fields, which are also submitted. */
export type TemplateForm = { texts: TemplateTextField[]; files: TemplateFileField[] };

const hasParameters = ({ input_parameters = [], file_input_parameters = [] }: TemplateParameters) =>
  input_parameters.length + file_input_parameters.length > 0;

function getOwnParameters({ material_media }: FormTemplate, mediaIndex: number) {
  const ownParameters = material_media?.[mediaIndex]?.templete_parameters;
  return ownParameters && hasParameters(ownParameters) ? ownParameters : undefined;
}

/** Examples without their own form use the form of the template. */
export const getFormName = (template: FormTemplate, mediaIndex: number) =>
  getOwnParameters(template, mediaIndex) ? `example${mediaIndex}` : 'template';

const toFiles = (field: string, uris: string[] = []): TemplateFormFile[] =>
  uris.map((uri, index) => ({ id: `${field}_${index}`, uri }));

export const getUri = ({ localUri, uri }: TemplateFormFile) => localUri || uri;

/** Returns the fields of an example with their current values. */
export function fillForm(template: FormTemplate, mediaIndex: number, forms: EnteredForms): TemplateForm {
  const entered = forms[getFormName(template, mediaIndex)] ?? {};
  const parameters = getOwnParameters(template, mediaIndex) ?? template.templete_parameters;
  const { input_parameters = [], file_input_parameters = [] } = parameters ?? {};
  return {
    texts: input_parameters.map((parameter) => {
      const text = entered[parameter.field];
      return { ...parameter, value: typeof text === 'string' ? text : (parameter.value ?? '') };
    }),
    files: file_input_parameters.map((parameter) => {
      const files = entered[parameter.field];
      return { ...parameter, value: Array.isArray(files) ? files : toFiles(parameter.field, parameter.value) };
    }),
  };
}

/** The values for a retry. The summary lists the files in the order of the fields, but without field names. */
export function readTaskForm({ texts, files }: TemplateForm, summary?: TaskSummary): TemplateFormValues {
  const entered: TemplateFormValues = {};
  for (const { field, title, is_show } of texts) {
    const value = summary?.texts[title];
    if (is_show && value !== undefined) entered[field] = value;
  }
  let remaining = summary?.files ?? [];
  for (const { field, file_type, multiple, is_show } of files) {
    const fieldFiles = remaining
      .filter((file) => is_show && file.file_type === file_type)
      .slice(0, multiple ? MAX_FILES : 1);
    remaining = remaining.filter((file) => !fieldFiles.includes(file));
    const uris = fieldFiles.map(({ uri }) => uri);
    if (uris.length > 0) entered[field] = toFiles(field, uris);
  }
  return entered;
}

/** Replaces the file at an index, or adds one at the end. Removes duplicates. */
export const putFile = (files: TemplateFormFile[], index: number, file: TemplateFormFile) => [
  ...files.slice(0, index).filter(({ id }) => id !== file.id),
  file,
  ...files.slice(index + 1).filter(({ id }) => id !== file.id),
];

const VIDEO = /\.(mp4|mov|avi|mkv|m4v|webm|flv|3gp)/i;

/** Templates can also provide videos for image fields. */
export const getFileType = (fieldType: MediaKind, { uri, filename }: TemplateFormFile): MediaKind =>
  fieldType === 'image' && VIDEO.test(`${uri} ${filename}`) ? 'video' : fieldType;

const getTitles = (fields: { title: string }[]) => fields.map(({ title }) => title);

/** Returns an error text for the user. Undefined if the form is complete. */
export function findFormProblem({ texts, files }: TemplateForm) {
  if (texts.length === 0) return '模板参数配置错误';
  const emptyTexts = texts.filter(({ required, value }) => required && !value.trim());
  if (emptyTexts.length > 0) return `请填写${getTitles(emptyTexts).join('、')}`;
  const emptyFiles = files.filter(({ required, value }) => required && value.length === 0);
  if (emptyFiles.length > 0) return `请添加${getTitles(emptyFiles).join(',')}`;
  const selectedFiles = files.flatMap(({ value }) => value);
  return selectedFiles.length > 0 && !selectedFiles.some(getUri) ? '文件路径无效，请重新选择文件' : undefined;
}

/** Returns the index from a link, or the nearest one that exists. */
export function getInitialIndex(templeteIdx = '', mediaCount: number) {
  const index = Number.parseInt(templeteIdx, 10) || 0;
  return Math.max(0, Math.min(index, mediaCount - 1));
}
