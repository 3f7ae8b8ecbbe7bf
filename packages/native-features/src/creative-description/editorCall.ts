/** What the page is told to show for an attachment. `text` is what it adds to the description. */
export type CreativeEditorToken = { attachmentId: string; label: string; text: string; uri: string };

/** Where a text names a file. */
export type Mention = {
  /** In UTF-16 units. */
  start: number;
  end: number;
  /** The file's id. */
  assetId: string;
};

/** What the app can ask of the editor's document. */
type EditorMethods = {
  setPlaceholder: (text: string) => void;
  setPlainText: (text: string, mentions?: readonly Mention[]) => void;
  insertText: (text: string) => void;
  insertToken: (token: CreativeEditorToken) => void;
  setTokenPicture: (attachmentId: string, uri: string) => void;
  removeTokensByAttachment: (attachmentId: string) => void;
  renameTokens: (names: Omit<CreativeEditorToken, 'uri'>[]) => void;
  clear: () => void;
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
