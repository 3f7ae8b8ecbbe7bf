import { isRecord, parseJson } from 'native-features/src/core/utils/records';

/** How whoever opens a web page wants it to look. */
export type WebViewPageConfig = {
  /** Dark signs in the status bar. */
  statusBarFontDark?: boolean;
  /** The page makes room for the keyboard itself. */
  keyboard?: boolean;
  /** Leaves the lower edge of the screen free. */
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

/** The plain parameter counts only where there is no config. */
export function chooseStatusBarStyle(config: WebViewPageConfig | null, fontDarkParam: string | undefined) {
  const isDark = config || !fontDarkParam ? config?.statusBarFontDark : fontDarkParam === 'true';
  if (isDark === undefined) return 'inverted';
  return isDark ? 'dark' : 'light';
}

export const isDarkBackground = (color: string) => DARK_COLORS.includes(color.toLowerCase().trim());
