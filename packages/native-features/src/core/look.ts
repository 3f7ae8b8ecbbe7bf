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
  panel: '#1E1F24',
  /** What lies on a panel: fields, cells, quiet buttons. */
  raised: '#2B2C33',
  /** A chosen cell, or a quiet button on a raised surface. */
  chosen: '#383D47',
  line: '#343741',
  text: '#fff',
  /** Explanations, units, second lines. */
  quietText: '#97A0A7',
  /** Placeholders and what can't be pressed. */
  dimText: 'rgba(255, 255, 255, 0.5)',
  /** Text that can be pressed, and values that were chosen. */
  accent: '#3DE4FF',
  good: '#5AF4A0',
  danger: '#FF665E',
  /** Over a page that waits below a sheet or dialog. */
  scrim: 'rgba(0, 0, 0, 0.6)',
  /** Stands out from panels too. */
  toast: '#454A57',
} as const;

/** In design units, like the radii. */
export const TEXT_SIZES = {
  /** Badges and counters, nothing that has to be read. */
  badge: 20,
  note: 24,
  small: 26,
  body: 28,
  /** Labels of rows and buttons. */
  label: 30,
  /** Heads of cards and sections. */
  title: 34,
  /** The one line that a page is about. */
  headline: 40,
} as const;

export const RADII = { badge: 8, card: 16, panel: 24, sheet: 32 } as const;
