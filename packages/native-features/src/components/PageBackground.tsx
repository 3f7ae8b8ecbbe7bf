import { Picture } from 'platform/src/picture/Picture';
import type { ReactNode } from 'react';
import { type ColorValue, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import homeBackground from '../assets/images/home/ic_home_bg.png';
import { useNativeFeaturesTheme } from '../core/config';
import { resolveNativeFeaturesBackgroundColor, resolveNativeFeaturesPageBackgroundSource } from '../core/theme/theme';

type PageBackgroundProps = {
  /** Takes the place of the theme's picture. Null: none at all. */
  source?: ImageSourcePropType | null;
  /** Takes the place of the theme's colour. */
  color?: ColorValue;
  children?: ReactNode;
};

/** Fills the screen with the theme's picture and colour, behind its children. */
export function PageBackground({ source, color, children }: PageBackgroundProps) {
  const theme = useNativeFeaturesTheme();
  const picture = resolveNativeFeaturesPageBackgroundSource(theme, homeBackground, source);
  return (
    <View style={[styles.page, { backgroundColor: color ?? resolveNativeFeaturesBackgroundColor(theme) }]}>
      {picture ? <Picture source={picture} contentFit="fill" style={styles.picture} /> : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  picture: { position: 'absolute', width: '100%', height: '100%' },
});
