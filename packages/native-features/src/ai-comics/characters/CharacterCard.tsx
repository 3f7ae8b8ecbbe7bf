import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ACCENT } from '../accent';
import type { AiComicCharacter } from '../aiComicApi';

type CharacterCardProps = {
  character: AiComicCharacter;
  /** Counted from 0. */
  index: number;
  summary: string;
  overlay?: ReactNode;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Shown below the image. */
  children?: ReactNode;
};

/** A character's name, a summary, and an image that shows the character from three sides. */
export const CharacterCard = ({ character, index, summary, overlay, onLayout, children }: CharacterCardProps) => (
  <View style={styles.card} onLayout={onLayout}>
    <View style={styles.head}>
      <Text style={styles.number}>{String(index + 1).padStart(2, '0')}</Text>
      <View style={styles.titles}>
        <Text numberOfLines={1} style={styles.name}>
          {character.name || '未命名人物'}
        </Text>
        {summary ? (
          <Text numberOfLines={1} style={styles.summary}>
            {summary}
          </Text>
        ) : null}
      </View>
    </View>
    <View style={[styles.image, character.three_view_url !== '' && styles.whiteBackground]}>
      {character.three_view_url ? (
        <CoverPicture
          uri={character.three_view_url}
          fadesIn
          contentFit="contain"
          accessibilityLabel={`${character.name}的三视图`}
        />
      ) : null}
      {overlay}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { borderRadius: rpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.panel },
  head: { flexDirection: 'row', alignItems: 'center', gap: rpx(20), padding: rpx(24) },
  number: { color: ACCENT, fontSize: rpx(TEXT_SIZES.headline), fontWeight: 'bold' },
  titles: { flex: 1 },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  summary: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
  image: { height: rpx(366), backgroundColor: COLORS.raised },
  // The same background as in the images.
  whiteBackground: { backgroundColor: '#fff' },
});
