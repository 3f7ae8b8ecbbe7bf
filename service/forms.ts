import { ApiError } from './api.ts';

export function assertValid(condition: unknown, message: string) {
  if (!condition) throw new ApiError(message);
}

/** At most 2000 characters, as no storage creates longer URLs. */
export const isUrl = (value: unknown) => /^https?:\/\/.{1,2000}$/i.test(String(value));

const MAX_NAME_LENGTH = 20;

/** Returns a text of the user without outer spaces. Throws if it is too long. */
export function readText(value: unknown, title: string, maxLength: number) {
  const text = String(value ?? '').trim();
  assertValid(text.length <= maxLength, `${title}不能超过${maxLength}字`);
  return text;
}

export function readName(value: unknown, title: string) {
  const name = readText(value, title, MAX_NAME_LENGTH);
  assertValid(name, `${title}不能为空`);
  return name;
}

const MAX_FILES = 9;

export type TextField = {
  field: string;
  title: string;
  value: string | number;
  placeholder: string;
  required: boolean;
  /** A hidden field is submitted with its `value`. */
  is_show: boolean;
  /** Turns the field into a selection. */
  resolutionOptions?: (string | number)[];
  recommend_values?: string[];
};
type FileField = {
  field: string;
  title: string;
  file_type: 'image' | 'video' | 'audio';
  value: string[];
  multiple: boolean;
  required: boolean;
  is_show: boolean;
};

/** The fields that the user fills in for a template. */
export type Form = { input_parameters: TextField[]; file_input_parameters: FileField[] };

export const createTextField = (field: string, title: string, options: Partial<TextField> = {}): TextField => ({
  field,
  title,
  value: '',
  placeholder: '',
  required: true,
  is_show: true,
  ...options,
});
export const createFileField = (
  field: string,
  title: string,
  file_type: FileField['file_type'],
  options: Partial<FileField> = {},
): FileField => ({
  field,
  title,
  file_type,
  value: [],
  multiple: false,
  required: true,
  is_show: true,
  ...options,
});

type Values<Value> = { field: string; value: Value }[];
/** A submitted form. Empty fields may be missing. */
export type FilledForm = { input_parameters?: Values<string>; file_input_parameters?: Values<string[]> };

const mapByField = <Value>(values: Values<Value> = []) => new Map(values.map(({ field, value }) => [field, value]));

/** Throws if a required field is empty or a value is not allowed. */
export function checkForm({ input_parameters, file_input_parameters }: Form, filled: FilledForm = {}) {
  const texts = mapByField(filled.input_parameters);
  for (const { field, title, required, resolutionOptions } of input_parameters) {
    const text = String(texts.get(field) ?? '').trim();
    assertValid(text || !required, `请填写${title}`);
    const isAllowed = !resolutionOptions || resolutionOptions.some((option) => String(option) === text);
    assertValid(!text || isAllowed, `${title}不支持“${text}”`);
  }
  const files = mapByField(filled.file_input_parameters);
  for (const { field, title, required, multiple } of file_input_parameters) {
    const urls = files.get(field) ?? [];
    const maxFiles = multiple ? MAX_FILES : 1;
    assertValid(urls.every(isUrl), `${title}的地址无效，请重新上传`);
    assertValid(urls.length > 0 || !required, `请添加${title}`);
    assertValid(urls.length <= maxFiles, `${title}最多添加 ${maxFiles} 个`);
  }
  return { texts, files };
}
