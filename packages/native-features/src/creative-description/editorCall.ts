import type { Mention } from './mentions';

/** What the app can ask of the editor's document. */
type EditorMethods = {
  setPlaceholder: (text: string) => void;
  /** `turn`: comes back with whatever changes that text. */
  setPlainText: (text: string, mentions: readonly Mention[], turn: number) => void;
  /** In the text that was just set. */
  setCaret: (place: number) => void;
  insertText: (text: string) => void;
  insertToken: (token: { attachmentId: string; label: string }) => void;
  setTokenPicture: (attachmentId: string, uri: string) => void;
  blur: () => void;
};

/** Old engines end a line of script at these two, also inside a text. */
const toScriptValue = (value: unknown) =>
  JSON.stringify(value).replace(/[\u2028\u2029]/g, (mark) => `\\u${mark.charCodeAt(0).toString(16)}`);

export type EditorCall<Result> = <Name extends keyof EditorMethods>(
  name: Name,
  ...values: Parameters<EditorMethods[Name]>
) => Result;

/** The script that calls a method. It does nothing while the document is still loading. */
export const editorCall: EditorCall<string> = (name, ...values) =>
  `window.__creativeEditor && window.__creativeEditor.${name}(${values.map(toScriptValue).join()});`;
