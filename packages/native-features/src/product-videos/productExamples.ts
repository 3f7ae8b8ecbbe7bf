import type { CaseCategory } from '../components/hotCases/HotCases';
import { apiGet } from '../core/api/call';
import {
  type Infer,
  listOf,
  numberOrText,
  optional,
  optionalListOf,
  record,
  text,
  withDefault,
} from '../core/utils/schema';

const textOrNone = withDefault(text, '');

const example = record({
  id: optional(numberOrText),
  title: textOrNone,
  product_name: textOrNone,
  product_image: textOrNone,
  cover_url: textOrNone,
  video_url: textOrNone,
  prompt: textOrNone,
  original_video_url: textOrNone,
  original_video_cover_url: textOrNone,
  replicate_video_url: textOrNone,
  replicate_video_cover_url: textOrNone,
});
const category = record({ name: text, example_video_list: listOf(example) });
const offer = record({
  /** The tools call it differently. */
  category_list: optionalListOf(category),
  story_category_list: listOf(category),
  story_style_list: listOf(record({ id: numberOrText, name: text, cover_url: textOrNone })),
});

/** A video that the tool has made. */
export type ProductCase = Infer<typeof example> & {
  label: string;
  /** Undefined where its category is no style. */
  styleName?: string;
};

/** What others have made with a tool, and the styles that it knows. */
export async function loadExamples(path: string) {
  const { category_list, story_category_list, story_style_list: styles } = (await apiGet(path, offer)).data;
  const categories = (category_list ?? story_category_list).map(
    ({ name, example_video_list }): CaseCategory<ProductCase> => ({
      name,
      cases: example_video_list.map((found) => ({
        ...found,
        cover_url: found.replicate_video_cover_url || found.cover_url,
        label: found.product_name || found.title,
        styleName: styles.find((style) => style.name === name)?.name,
      })),
    }),
  );
  return { categories, styles };
}
