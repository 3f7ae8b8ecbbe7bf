/** The colours of all pages. Those that a host app can change, like the brand's gradient, are in the theme. */
export const COLORS = {
  /** Background of pages. */
  page: '#121212',
  /** Background of full-screen videos and images. */
  black: '#000',
  /** Cards and sections on a page. */
  panel: '#1D1E22',
  /** Sheets and dialogs. */
  sheet: '#1E1F24',
  /** On panels and sheets: fields, cells, secondary buttons and image placeholders. */
  raised: '#2B2B2B',
  /** Selected cells, and secondary buttons on a raised surface. */
  selected: '#383D47',
  /** Fields and secondary buttons on a gradient or an image. */
  glass: 'rgba(255, 255, 255, 0.1)',
  line: '#343741',
  text: '#fff',
  /** Long texts. */
  softText: 'rgba(255, 255, 255, 0.8)',
  /** Secondary text, like explanations and units. */
  quietText: '#97A0A7',
  /** Placeholders and disabled elements. */
  dimText: '#808289',
  /** Switches that are off, and the unfilled part of sliders. */
  off: '#4D4D4D',
  /** Disabled main buttons. */
  disabled: '#3B3B43',
  /** Text buttons and selected values. */
  accent: '#3DE4FF',
  /** Selected elements and focused fields. */
  highlight: '#8B66FF',
  good: '#5AF4A0',
  danger: '#FF665E',
  /** Between a sheet or dialog and its page, and between an image and its text. */
  scrim: 'rgba(0, 0, 0, 0.6)',
  toast: '#282828',
} as const;

/** For a page's main button, and for elements that show the brand. */
export const BRAND_GRADIENT = ['#F533FE', '#5436FE', '#3CEBFF'] as const;

/** For active elements that don't use `COLORS.accent`. */
export const ACCENTS = {
  /** Switches that are on, and the filled part of sliders. */
  on: '#2BBAFE',
  /** Switches for picture-in-picture. */
  insetOn: '#22B5FA',
  /** The selected voice, and the moving bars beside a playing sound. */
  voice: '#27CBCF',
  /** Video durations, and buttons that add a video. */
  video: '#49DDE0',
  /** The selected writing style. */
  writing: '#1DFF90',
  /** Question marks that open an explanation. */
  help: '#78DFF0',
  /** Tasks in progress. */
  running: '#67E8F9',
} as const;

/** In design units. */
export const TEXT_SIZES = {
  /** Badges and counters. Too small for text that users must read. */
  badge: 22,
  note: 24,
  small: 26,
  body: 28,
  /** Labels and values in rows. */
  label: 30,
  /** Titles of cards and sections, and main buttons. */
  heading: 32,
  /** Titles of sheets and dialogs. */
  title: 34,
  /** The most important line of a page. */
  headline: 40,
} as const;

/** In design units. */
export const RADII = {
  badge: 8,
  /** Small images. */
  tile: 12,
  card: 16,
  panel: 24,
  sheet: 32,
  /** Fully rounded ends at any height. */
  pill: 200,
} as const;
