import type {
  AiTemplateDetail,
  TemplateFileParameter,
  TemplateInputParameter,
  TemplateParameters,
} from '../../core/api/templateApi';
import type { TaskSummary } from '../../creation/submittedForms';
import type { MediaKind, PickedMediaAsset } from '../../media/mediaKinds';

export const MAX_FILES = 9;

/** Picked from the album, or brought by the template. */
export type TemplateFormFile = Pick<PickedMediaAsset, 'id' | 'uri'> & Partial<PickedMediaAsset>;

/** What the user has entered, by field. All other fields hold what the template brings. */
export type TemplateFormValues = { [field: string]: string | TemplateFormFile[] };
/** The same for each form of a template: what was written for one example says nothing about another. */
export type EnteredForms = { [form: string]: TemplateFormValues | undefined };

export type TemplateTextField = TemplateInputParameter & { value: string };
export type TemplateFileField = Omit<TemplateFileParameter, 'value'> & { value: TemplateFormFile[] };
/** What a form is made of. */
export type FormTemplate = Pick<AiTemplateDetail, 'templete_parameters'> &
  Partial<Pick<AiTemplateDetail, 'material_media'>>;

/** Hidden fields are sent as well. */
export type TemplateForm = { texts: TemplateTextField[]; files: TemplateFileField[] };

const hasParameters = ({ input_parameters = [], file_input_parameters = [] }: TemplateParameters) =>
  input_parameters.length + file_input_parameters.length > 0;

/** Some examples ask for other things than their template. */
function getOwnParameters({ material_media }: FormTemplate, mediaIndex: number) {
  const own = material_media?.[mediaIndex]?.templete_parameters;
  return own && hasParameters(own) ? own : undefined;
}

/** Examples without a form of their own share that of the template. */
export const getFormName = (template: FormTemplate, mediaIndex: number) =>
  getOwnParameters(template, mediaIndex) ? `example${mediaIndex}` : 'template';

const toFiles = (field: string, addresses: string[] = []): TemplateFormFile[] =>
  addresses.map((uri, place) => ({ id: `${field}_${place}`, uri }));

export const getAddress = ({ localUri, uri }: TemplateFormFile) => localUri || uri;

/** The form of an example with what it holds right now. */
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

/** What the service tells of a former task's form: the files in the order of their fields, but not whose they were. */
export function readTaskForm({ texts, files }: TemplateForm, told?: TaskSummary): TemplateFormValues {
  const entered: TemplateFormValues = {};
  for (const { field, title, is_show } of texts) {
    const value = told?.texts[title];
    if (is_show && value !== undefined) entered[field] = value;
  }
  let left = told?.files ?? [];
  for (const { field, file_type, multiple, is_show } of files) {
    const own = left.filter((file) => is_show && file.file_type === file_type).slice(0, multiple ? MAX_FILES : 1);
    left = left.filter((file) => !own.includes(file));
    const addresses = own.map(({ uri }) => uri);
    if (addresses.length > 0) entered[field] = toFiles(field, addresses);
  }
  return entered;
}

/** Puts a file in the place of another one, or at the end. No file is there twice. */
export const putFile = (files: TemplateFormFile[], place: number, file: TemplateFormFile) => [
  ...files.slice(0, place).filter(({ id }) => id !== file.id),
  file,
  ...files.slice(place + 1).filter(({ id }) => id !== file.id),
];

const VIDEO = /\.(mp4|mov|avi|mkv|m4v|webm|flv|3gp)/i;

/** Templates also bring videos for their picture fields. */
export const getFileType = (fieldType: MediaKind, { uri, filename }: TemplateFormFile): MediaKind =>
  fieldType === 'image' && VIDEO.test(`${uri} ${filename}`) ? 'video' : fieldType;

const getTitles = (fields: { title: string }[]) => fields.map(({ title }) => title);

/** What the user still has to do before the form can be sent. */
export function findFormProblem({ texts, files }: TemplateForm) {
  if (texts.length === 0) return '模板参数配置错误';
  const emptyTexts = texts.filter(({ required, value }) => required && !value.trim());
  if (emptyTexts.length > 0) return `请填写${getTitles(emptyTexts).join('、')}`;
  const emptyFiles = files.filter(({ required, value }) => required && value.length === 0);
  if (emptyFiles.length > 0) return `请添加${getTitles(emptyFiles).join(',')}`;
  const given = files.flatMap(({ value }) => value);
  return given.length > 0 && !given.some(getAddress) ? '文件路径无效，请重新选择文件' : undefined;
}

/** The example that a link names. One that does not exist gives way to the nearest. */
export function getStartIndex(templeteIdx = '', mediaCount: number) {
  const index = Number.parseInt(templeteIdx, 10) || 0;
  return Math.max(0, Math.min(index, mediaCount - 1));
}
