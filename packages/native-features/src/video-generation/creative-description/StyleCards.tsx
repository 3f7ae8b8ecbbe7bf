import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet } from 'react-native';
import { CustomImage } from '../../components/CustomImage';
import { OptionCell } from '../../components/OptionCell';
import { Text } from '../../components/Text';
import { optimiseImg } from '../../core/addresses';
import type { NumberOrText } from '../../core/api/call';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';

export type VideoStyle = { id: NumberOrText; name: string; cover_url: string };

export type StyleCardsProps = {
  list: readonly VideoStyle[];
  selectedId?: NumberOrText;
  onSelect: (style: VideoStyle) => void;
};

/** What a video may look like, one to choose by its picture. */
export const StyleCards = ({ list, selectedId, onSelect }: StyleCardsProps) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.row} contentContainerStyle={styles.cards}>
    {list.map((style) => (
      <OptionCell key={style.id} isChosen={style.id === selectedId} style={styles.card} onPress={() => onSelect(style)}>
        <CustomImage source={{ uri: optimiseImg(style.cover_url, WIDTH) }} style={styles.cover} />
        <LinearGradient colors={['rgba(20, 20, 25, 0)', 'rgba(20, 20, 25, 0.9)']} style={styles.band}>
          <Text numberOfLines={1} style={styles.name}>
            {style.name}
          </Text>
        </LinearGradient>
      </OptionCell>
    ))}
  </ScrollView>
);

const WIDTH = rpx(160);

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  cards: { gap: rpx(16) },
  card: { width: WIDTH, height: rpx(218), justifyContent: 'flex-end', overflow: 'hidden' },
  cover: { ...StyleSheet.absoluteFill, borderRadius: rpx(RADII.tile) },
  band: { padding: rpx(12), paddingTop: rpx(28) },
  name: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), textAlign: 'center', color: COLORS.text },
});
