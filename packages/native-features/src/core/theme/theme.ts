import type { ImageSourcePropType } from 'react-native';
import { ACCENTS, BRAND_GRADIENT, COLORS } from './designTokens';

/** A colour, or the stops of a gradient. */
type ColorOrGradient = string | readonly string[];

export type NativeFeaturesTheme = {
  button: { primaryGradient: readonly string[]; primaryTextColor: string };
  taskProgress: {
    secondaryButtonBackground: string;
    errorModalCopyButtonColors: readonly string[];
    errorModalCopyButtonTextColor: string;
  };
  batchUpload: {
    primaryButtonColors: readonly string[];
    secondaryButtonColors: readonly string[];
    primaryButtonTextColor: string;
  };
  voice: {
    recordingButtonGradient: readonly string[];
    recordingButtonBorderColor: string;
    systemTagGradient: readonly string[];
    systemTagTextColor: string;
  };
  dialog: { secondaryButtonColors: readonly string[]; secondaryButtonTextColor: string };
  switch: { onColor: string };
  primaryTextColor: string;
  borderColor: ColorOrGradient;
  backgroundColor: ColorOrGradient;
  /** Null: no background image at all, not even a page's own. */
  pageBackgroundImage?: ImageSourcePropType | null;
};

type Section = 'button' | 'taskProgress' | 'batchUpload' | 'voice' | 'dialog' | 'switch';

export type ThemeOverride = { [Name in Section]?: Partial<NativeFeaturesTheme[Name]> } & Partial<
  Omit<NativeFeaturesTheme, Section>
>;

const DARK_PURPLE = ['#3C236B', '#3C236B'];

export const defaultNativeFeaturesTheme: NativeFeaturesTheme = {
  button: { primaryGradient: BRAND_GRADIENT, primaryTextColor: '#fff' },
  taskProgress: {
    secondaryButtonBackground: '#3C236B',
    errorModalCopyButtonColors: DARK_PURPLE,
    errorModalCopyButtonTextColor: '#FFFFFF',
  },
  batchUpload: {
    primaryButtonColors: BRAND_GRADIENT,
    secondaryButtonColors: DARK_PURPLE,
    primaryButtonTextColor: '#fff',
  },
  voice: {
    recordingButtonGradient: ['#7D31FF', '#5436FE'],
    recordingButtonBorderColor: '#2B43FF',
    systemTagGradient: ['#4F34D5', '#2D17D5'],
    systemTagTextColor: '#FFFFFF',
  },
  dialog: { secondaryButtonColors: DARK_PURPLE, secondaryButtonTextColor: '#fff' },
  switch: { onColor: ACCENTS.on },
  primaryTextColor: COLORS.accent,
  borderColor: BRAND_GRADIENT,
  backgroundColor: ['rgb(45, 27, 82)', 'rgb(22, 16, 32)', 'rgb(15, 15, 18)'],
};

/** Merges with the default theme, not with an earlier override. */
export function mergeNativeFeaturesTheme(override: ThemeOverride = {}): NativeFeaturesTheme {
  const base = defaultNativeFeaturesTheme;
  return {
    button: { ...base.button, ...override.button },
    taskProgress: { ...base.taskProgress, ...override.taskProgress },
    batchUpload: { ...base.batchUpload, ...override.batchUpload },
    voice: { ...base.voice, ...override.voice },
    dialog: { ...base.dialog, ...override.dialog },
    switch: { ...base.switch, ...override.switch },
    primaryTextColor: override.primaryTextColor ?? base.primaryTextColor,
    borderColor: override.borderColor ?? base.borderColor,
    backgroundColor: override.backgroundColor ?? base.backgroundColor,
    pageBackgroundImage: override.pageBackgroundImage,
  };
}

export function resolveNativeFeaturesBackgroundColor(theme: NativeFeaturesTheme, fallback = '#1A1A1A') {
  const { backgroundColor } = theme;
  return (typeof backgroundColor === 'string' ? backgroundColor : backgroundColor.at(-1)) || fallback;
}

/** Null, in the override or the theme, means that the page shows no background image. */
export function resolveNativeFeaturesPageBackgroundSource(
  theme: NativeFeaturesTheme,
  fallback?: ImageSourcePropType,
  override?: ImageSourcePropType | null,
): ImageSourcePropType | undefined {
  const source = override === undefined ? theme.pageBackgroundImage : override;
  return source === undefined ? fallback : (source ?? undefined);
}
