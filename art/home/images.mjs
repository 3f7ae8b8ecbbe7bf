import { feeds } from './feeds.mjs';
import { badges, banners, promos, tabBanners } from './scenes.mjs';
import { at, box, dot, raised, svg } from './shapes.mjs';
import { templates } from './templates.mjs';
import { tools } from './tools.mjs';

const motifs = { ...tools, ...templates };

const tile = ([tone, motif]) =>
  svg(88, 88, tone, box(0, 0, 88, 88, 20, 'url(#slope)') + raised(at(10, 10, 0.68, motif)));

/** The app shows the name over the upper fifth, which is empty. */
const card = ([tone, motif]) =>
  svg(
    204,
    264,
    tone,
    [
      box(0, 0, 204, 264, 0, 'url(#stage)'),
      dot(102, 162, 84, '#FFFFFF', 'opacity=".08"'),
      '<ellipse cx="102" cy="242" rx="66" ry="8" fill="#0B0618" opacity=".3"/>',
      raised(at(21, 80, 1.62, motif)),
    ].join(''),
  );

const square = ([tone, motif]) =>
  svg(
    160,
    160,
    tone,
    box(0, 0, 160, 160, 0, 'url(#stage)') +
      dot(80, 84, 62, '#FFFFFF', 'opacity=".08"') +
      raised(at(17, 19, 1.26, motif)),
  );

/** Image in the app → its motif. */
const APP_TILES = {
  'ic_intelligent_creation.webp': 'recreate',
  'ic_text_extraction.png': 'text-extract',
  'ic_cover_subtitles.png': 'subtitle-cover',
  'ic_smart_packaging.png': 'packaging',
  'ic_video_extraction.png': 'video-extract',
  'ic_intelligent_dubbing.webp': 'dubbing',
  'ic_novel_rewrite.webp': 'novel-rewrite',
  'ic_seamlessly_subtitles.png': 'subtitle-erase',
  'ic_delete_watermark.png': 'video-erase',
  'ic_add_watermark.webp': 'watermark',
  'ic_smart_title.webp': 'title',
  'ic_scroll_tweets.webp': 'rolling-text',
  'ic_chat_tweets.webp': 'chat-text',
  'ic_ai_generated_tweets.webp': 'comic-cut',
  'ic_commentary.webp': 'script',
  'ic_batch_creation.webp': 'batch',
  'ic_idiom_story.webp': 'idiom',
  'ic_health.webp': 'health',
  'ic_people_video.webp': 'people',
  'ic_ancient_poetry.webp': 'poetry',
  'ic_stickman.webp': 'stickman',
  'ic_animal.webp': 'animal',
  'ic_slime.webp': 'slime',
  'ic_materia.webp': 'picture-text',
};

/** Image of a template on the fans tab → its motif. */
const FANS_TEMPLATES = {
  gain_idiomstory: 'idiom',
  gain_book_bare_eye_3d: 'pop-up-book',
  gain_animalstalls: 'pet-stall',
  gain_health: 'health',
  gain_curescenery: 'scenery',
  gain_baby_working: 'baby-working',
  gain_orangecat: 'orange-cat',
  gain_monkey_cooking: 'monkey-chef',
  gain_ancient_parenting: 'parenting',
  gain_inspirational_story: 'summit',
  gain_english_word: 'english',
  gain_animals_pointing: 'pointing',
  gain_appreciation_ancient_poetry: 'poetry',
};

/** Tools that are missing in `defaults`. */
const NEW_TOOLS = ['story', 'comic'];

const entries = (record, toFile, draw) => Object.entries(record).map(([name, value]) => [toFile(name), draw(value)]);

/** Images in the app itself, as pairs of file and drawing. */
export const appImages = [
  ...entries(
    APP_TILES,
    (name) => name,
    (name) => tile(motifs[name]),
  ),
  ...entries(
    promos,
    (name) => `${name}.webp`,
    (drawing) => drawing,
  ),
];

/** Images that the app downloads. `defaults`: the aggregated home that the app shows without the service. */
export function getDownloadedImages(defaults) {
  const listCovers = (sections) => new Set(sections.flatMap(({ list }) => list.map(({ cover }) => cover)));
  const drawAll = (names, folder, draw) => names.map((name) => [`home/${folder}/${name}.webp`, draw(motifs[name])]);
  return [
    ...drawAll([...listCovers([{ list: defaults.jg_area }, ...defaults.jg_area_inner]), ...NEW_TOOLS], 'icon', tile),
    ...drawAll([...listCovers(defaults.area_list), ...NEW_TOOLS], 'card', card),
    ...entries(
      banners,
      (name) => `home/banner/${name}.webp`,
      (drawing) => drawing,
    ),
    ...entries(
      tabBanners,
      (name) => `banner/${name}.webp`,
      (drawing) => drawing,
    ),
    ...entries(
      FANS_TEMPLATES,
      (name) => `icon/tool/${name}.webp`,
      (name) => square(motifs[name]),
    ),
    ...entries(
      badges,
      (name) => `${name}.webp`,
      (drawing) => drawing,
    ),
    ...feeds,
  ];
}
