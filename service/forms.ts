import { Refusal } from './api.ts';

export function assertValid(isGood: unknown, reason: string) {
  if (!isGood) throw new Refusal(reason);
}

/** Longer ones than any storage gives are none. */
export const isAddress = (value: unknown) => /^https?:\/\/.{1,2000}$/i.test(String(value));

const LONGEST_NAME = 20;

/** What the user has written, unless it is longer than its field. */
export function readText(value: unknown, title: string, most: number) {
  const text = String(value ?? '').trim();
  assertValid(text.length <= most, `${title}不能超过${most}字`);
  return text;
}

export function readName(value: unknown, title: string) {
  const name = readText(value, title, LONGEST_NAME);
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
  /** A hidden field is sent with what it holds. */
  is_show: boolean;
  /** Makes it a choice. */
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

/** What a template asks for. */
export type Form = { input_parameters: TextField[]; file_input_parameters: FileField[] };

export const textField = (field: string, title: string, more: Partial<TextField> = {}): TextField => ({
  ...{ field, title, value: '', placeholder: '', required: true, is_show: true },
  ...more,
});
export const fileField = (
  field: string,
  title: string,
  file_type: FileField['file_type'],
  more: Partial<FileField> = {},
): FileField => ({
  ...{ field, title, file_type, value: [], multiple: false, required: true, is_show: true },
  ...more,
});

type Values<Value> = { field: string; value: Value }[];
/** As the app sends it. Empty fields may be missing. */
export type FilledForm = { input_parameters?: Values<string>; file_input_parameters?: Values<string[]> };

const byField = <Value>(values: Values<Value> = []) => new Map(values.map(({ field, value }) => [field, value]));

/** Refuses a filled form from which nothing could be made, and says why. */
export function checkForm({ input_parameters, file_input_parameters }: Form, filled: FilledForm = {}) {
  const texts = byField(filled.input_parameters);
  for (const { field, title, required, resolutionOptions } of input_parameters) {
    const text = String(texts.get(field) ?? '').trim();
    assertValid(text || !required, `请填写${title}`);
    const isOffered = !resolutionOptions || resolutionOptions.some((option) => String(option) === text);
    assertValid(!text || isOffered, `${title}不支持“${text}”`);
  }
  const files = byField(filled.file_input_parameters);
  for (const { field, title, required, multiple } of file_input_parameters) {
    const addresses = files.get(field) ?? [];
    const most = multiple ? MAX_FILES : 1;
    assertValid(addresses.every(isAddress), `${title}的地址无效，请重新上传`);
    assertValid(addresses.length > 0 || !required, `请添加${title}`);
    assertValid(addresses.length <= most, `${title}最多添加 ${most} 个`);
  }
  return { texts, files };
}
