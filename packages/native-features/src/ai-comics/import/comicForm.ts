import { NAME_LIMIT } from '../../core/texts/textLimit';
import type { AiComicConfig, AiComicImportInput } from '../aiComicApi';

/** What a comic is to be made of, as the user enters it. */
export type ComicForm = {
  chapter: string;
  alias: string;
  ratio: string;
  /** A style goes by the address of its picture. */
  style: string;
  /** The user's own picture of a style. It stays while another one is chosen. */
  reference: string;
};

/** Of the chapter, where the service leaves it open. */
const USUAL_LIMIT = 6000;
export const getChapterLimit = ({ novel_chapter_max_length = USUAL_LIMIT }: AiComicConfig) => novel_chapter_max_length;

export const getAliasLimit = ({ novel_name_max_length }: AiComicConfig) => novel_name_max_length || NAME_LIMIT;

export const OWN_STYLE = '自定义画风';

/** The styles on offer. The entry without a picture only tells how the user's own one is called. */
export const getPresets = ({ styles }: AiComicConfig) => styles.filter(({ image_url }) => image_url);

export function startForm(config: AiComicConfig, input?: AiComicImportInput): ComicForm {
  const presets = getPresets(config);
  const usual = presets.find(({ is_default }) => is_default) ?? presets[0];
  const [reference = ''] = input?.style_reference_urls ?? [];
  return {
    chapter: input?.novel_text ?? '',
    alias: input?.novel_name ?? '',
    ratio: input?.aspect_ratio || config.aspect_ratios[0] || '',
    style: reference || input?.style_image_url || usual?.image_url || '',
    reference,
  };
}

export const isOwnStyle = ({ style, reference }: Pick<ComicForm, 'style' | 'reference'>) =>
  style !== '' && style === reference;

/** What keeps the comic from being made. */
export function findProblem(form: ComicForm, config: AiComicConfig) {
  const { novel_chapter_min_length: shortest = 0 } = config;
  const longest = getChapterLimit(config);
  const longestAlias = getAliasLimit(config);
  const { length } = form.chapter.trim();
  if (length < shortest) return `小说章节不能少于${shortest}字`;
  if (length > longest) return `小说章节不能超过${longest}字`;
  if (form.alias.trim().length > longestAlias) return `小说名称不能超过${longestAlias}字`;
  if (!form.style) return '请选择漫画画风';
  if (!form.ratio) return '请选择画幅比例';
  // That of an earlier comic may be gone.
  const isOffered = isOwnStyle(form) || config.styles.some(({ image_url }) => image_url === form.style);
  return isOffered ? undefined : '所选画风暂无可用图片';
}

export function toImportInput(form: ComicForm, { styles }: AiComicConfig): AiComicImportInput {
  const isOwn = isOwnStyle(form);
  const style = styles.find(({ image_url }) => image_url === (isOwn ? '' : form.style));
  return {
    aspect_ratio: form.ratio,
    ai_comic_style_name: style?.name || (isOwn ? OWN_STYLE : ''),
    art_style: style?.value || (isOwn ? 'custom' : ''),
    novel_name: form.alias.trim(),
    novel_text: form.chapter.trim(),
    style_image_url: form.style,
    style_reference_urls: isOwn ? [form.reference] : undefined,
  };
}
