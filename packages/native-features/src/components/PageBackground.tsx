import { Picture } from 'platform/src/picture/Picture';
import type { ReactNode } from 'react';
import { type ColorValue, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import homeBackground from '../assets/images/home/ic_home_bg.png';
import { useNativeFeaturesTheme } from '../core/config';
import { resolveNativeFeaturesBackgroundColor, resolveNativeFeaturesPageBackgroundSource } from '../core/theme/theme';

type PageBackgroundProps = {
  /** Replaces the theme's image. Null: no image. */
  source?: ImageSourcePropType | null;
  /** Replaces the theme's colour. */
  color?: ColorValue;
  children?: ReactNode;
};

/** Shows the theme's background image and colour behind its children. */
export function PageBackground({ source, color, children }: PageBackgroundProps) {
  const theme = useNativeFeaturesTheme();
  const image = resolveNativeFeaturesPageBackgroundSource(theme, homeBackground, source);
  return (
    <View style={[styles.page, { backgroundColor: color ?? resolveNativeFeaturesBackgroundColor(theme) }]}>
      {image ? <Picture source={image} contentFit="fill" style={styles.image} /> : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  image: { position: 'absolute', width: '100%', height: '100%' },
});
