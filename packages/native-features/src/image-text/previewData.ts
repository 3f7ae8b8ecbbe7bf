import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { type Infer, read, record, text } from '../core/utils/schema';
import { imageTextConfig } from './imageTextConfig';

const KEY = 'previewData';
const ENDING = '待续，乎~';

const previewData = record({ text, config: imageTextConfig });
export type PreviewData = Infer<typeof previewData>;

const store = storage('ImageTextMaterial');

/** Passes the text and its settings to the preview. */
export const ImageTextMaterialStorageEvent = {
  setPreviewData({ text: fullText, config }: PreviewData) {
    // Pasted texts can contain "\r", which would be displayed as a character.
    const body = fullText.replace(/\r\n?/g, '\n').trimEnd();
    store.set(KEY, JSON.stringify({ text: `${body}\n\n${ENDING}`, config }));
  },
  getPreviewData: () => read(previewData, parseJson(store.getString(KEY))),
  deletePreviewData: () => store.delete(KEY),
};
