import { isRecord, parseJson } from 'native-features/src/core/utils/records';

/** The appearance of a web page, set by the code or link that opens it. */
export type WebViewPageConfig = {
  /** Dark icons in the status bar. */
  statusBarFontDark?: boolean;
  /** The page itself adapts to the keyboard. */
  keyboard?: boolean;
  /** Keeps the page above the bottom inset of the screen. */
  insetbottom?: boolean;
  backgroundColor?: string;
};

const DARK_COLORS = ['#000000', '#000', 'black'];

export function parsePageConfig(text: string | undefined): WebViewPageConfig | null {
  const config = parseJson(text);
  if (!isRecord(config)) return null;
  const { backgroundColor, statusBarFontDark } = config;
  return {
    keyboard: config.keyboard === true,
    insetbottom: config.insetbottom === true,
    ...(typeof statusBarFontDark === 'boolean' ? { statusBarFontDark } : {}),
    ...(typeof backgroundColor === 'string' && backgroundColor ? { backgroundColor } : {}),
  };
}

/** `fontDarkParam` only applies without a config. */
export function getStatusBarStyle(config: WebViewPageConfig | null, fontDarkParam: string | undefined) {
  const isDark = config || !fontDarkParam ? config?.statusBarFontDark : fontDarkParam === 'true';
  if (isDark === undefined) return 'inverted';
  return isDark ? 'dark' : 'light';
}

export const isDarkBackground = (color: string) => DARK_COLORS.includes(color.toLowerCase().trim());
