import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import Flame from 'lucide-react-native/icons/flame';
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import playPicture from '../../assets/images/ai-generate/play.png';
import { CustomImage } from '../../components/CustomImage';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { optimiseImg } from '../../core/addresses';
import type { AIVideoExample } from '../../core/api/videoModelApi';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { BlockHeading } from '../BlockHeading';

type HotCasesProps = {
  /** Undefined while they load: what lies below keeps its place. */
  cases?: readonly AIVideoExample[];
  onCasePress: (example: AIVideoExample) => void;
};

const PLACEHOLDERS = [0, 1, 2, 3];

/** Finished videos to start from. */
export const HotCases = memo(({ cases, onCasePress }: HotCasesProps) =>
  cases?.length === 0 ? null : (
    <View style={styles.block}>
      <BlockHeading icon={Flame} title="热门案例" />
      <Text style={styles.hint}>点击下方素材，查看灵感描述示例</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.cards}
      >
        {cases?.map((example) => (
          <PressableDebounce
            key={example.id}
            accessibilityRole="button"
            accessibilityLabel={example.title}
            style={styles.card}
            onPress={() => onCasePress(example)}
          >
            <CustomImage source={{ uri: optimiseImg(example.cover_url, CARD_WIDTH) }} style={StyleSheet.absoluteFill} />
            <View style={styles.play}>
              <Image source={playPicture} style={styles.playIcon} />
            </View>
            <LinearGradient colors={['rgba(20, 20, 25, 0)', 'rgba(20, 20, 25, 0.9)']} style={styles.band}>
              <Text numberOfLines={1} style={styles.title}>
                {example.title}
              </Text>
            </LinearGradient>
          </PressableDebounce>
        )) ?? PLACEHOLDERS.map((place) => <View key={place} style={styles.card} />)}
      </ScrollView>
    </View>
  ),
);

const CARD_WIDTH = rpx(194);
const SIDE = rpx(30);

const styles = StyleSheet.create({
  block: { gap: rpx(8) },
  hint: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36), color: COLORS.quietText },
  // The cards come in from the edge of the screen.
  strip: { marginTop: rpx(12), marginHorizontal: -SIDE },
  cards: { gap: rpx(16), paddingHorizontal: SIDE },
  card: {
    width: CARD_WIDTH,
    height: rpx(264),
    justifyContent: 'flex-end',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.panel,
  },
  play: {
    position: 'absolute',
    top: rpx(107),
    left: rpx(72),
    padding: rpx(10),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.scrim,
  },
  playIcon: { width: rpx(30), height: rpx(30) },
  band: { minHeight: rpx(82), justifyContent: 'flex-end', padding: rpx(12) },
  title: {
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(36),
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.text,
  },
});
