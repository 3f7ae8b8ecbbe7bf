/**
 * How all pages look: each value has one meaning. What a host may choose for itself, like the brand's gradient, is in
 * the theme instead.
 */
export const COLORS = {
  /** Behind everything. */
  page: '#121212',
  /** Films and pictures over the whole screen. */
  black: '#000',
  /** Cards and sections on a page. */
  panel: '#1D1E22',
  /** Sheets and dialogs. */
  sheet: '#1E1F24',
  /** What lies on a panel or sheet: fields, cells, quiet buttons, places of pictures on their way. */
  raised: '#2B2B2B',
  /** A chosen cell, or a quiet button on a raised surface. */
  chosen: '#383D47',
  /** Fields and quiet buttons on a gradient or a picture. */
  glass: 'rgba(255, 255, 255, 0.1)',
  line: '#343741',
  text: '#fff',
  /** Text to read at length. */
  softText: 'rgba(255, 255, 255, 0.8)',
  /** Explanations, units, second lines. */
  quietText: '#97A0A7',
  /** Placeholders and what can't be pressed. */
  dimText: '#808289',
  /** Switches that are off, and what is left of a slider's track. */
  off: '#4D4D4D',
  /** A main button that can't be pressed. */
  disabled: '#3B3B43',
  /** Text that can be pressed, and values that were chosen. */
  accent: '#3DE4FF',
  /** What the user has picked or is typing in. */
  mark: '#8B66FF',
  good: '#5AF4A0',
  danger: '#FF665E',
  /** Between a sheet or dialog and its page, and between a picture and the words on it. */
  scrim: 'rgba(0, 0, 0, 0.6)',
  toast: '#282828',
} as const;

/** For the one main action, and whatever carries the brand. */
export const BRAND_GRADIENT = ['#F533FE', '#5436FE', '#3CEBFF'] as const;

/** What is chosen, on or in progress, where it has a colour of its own. */
export const ACCENTS = {
  /** Switches that are on, and the filled part of sliders. */
  on: '#2BBAFE',
  /** The same for a picture within the picture. */
  insetOn: '#22B5FA',
  /** The voice that is chosen, and the bars beside what can be heard. */
  voice: '#27CBCF',
  /** The length of a video, and the way to bring one. */
  video: '#49DDE0',
  /** The style in which a text is written. */
  writing: '#1DFF90',
  /** Question marks behind which something is explained. */
  help: '#78DFF0',
  /** What is being made. */
  running: '#67E8F9',
} as const;

/** In design units, like the radii. */
export const TEXT_SIZES = {
  /** Badges and counters, nothing that has to be read. */
  badge: 22,
  note: 24,
  small: 26,
  body: 28,
  /** Labels and values of rows. */
  label: 30,
  /** Heads of cards and sections, and main buttons. */
  heading: 32,
  /** Heads of sheets and dialogs. */
  title: 34,
  /** The one line that a page is about. */
  headline: 40,
} as const;

export const RADII = {
  badge: 8,
  /** Small pictures. */
  tile: 12,
  card: 16,
  panel: 24,
  sheet: 32,
  /** Round ends, whatever the height. */
  pill: 200,
} as const;
