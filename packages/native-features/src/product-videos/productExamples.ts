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

const textOrEmpty = withDefault(text, '');

const example = record({
  id: optional(numberOrText),
  title: textOrEmpty,
  product_name: textOrEmpty,
  product_image: textOrEmpty,
  cover_url: textOrEmpty,
  video_url: textOrEmpty,
  prompt: textOrEmpty,
  original_video_url: textOrEmpty,
  original_video_cover_url: textOrEmpty,
  replicate_video_url: textOrEmpty,
  replicate_video_cover_url: textOrEmpty,
});
const category = record({ name: text, example_video_list: listOf(example) });
const examplesSchema = record({
  /** Some tools send this field instead of `story_category_list`. */
  category_list: optionalListOf(category),
  story_category_list: listOf(category),
  story_style_list: listOf(record({ id: numberOrText, name: text, cover_url: textOrEmpty })),
});

export type ProductCase = Infer<typeof example> & {
  label: string;
  /** Undefined if its category is not a style. */
  styleName?: string;
};

export async function loadExamples(path: string) {
  const { category_list, story_category_list, story_style_list: styles } = (await apiGet(path, examplesSchema)).data;
  const categories = (category_list ?? story_category_list).map(
    ({ name, example_video_list }): CaseCategory<ProductCase> => ({
      name,
      cases: example_video_list.map((entry) => ({
        ...entry,
        cover_url: entry.replicate_video_cover_url || entry.cover_url,
        label: entry.product_name || entry.title,
        styleName: styles.find((style) => style.name === name)?.name,
      })),
    }),
  );
  return { categories, styles };
}
