import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ChevronRightIcon } from '../components/icons';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/look';
import { rpx } from '../core/rpx';
import { BlockHeading } from './BlockHeading';

type ParamSettingCardProps = {
  mainText: string;
  subText: string;
  /** Without it there is nothing to choose. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** What was chosen, and what it is. A press opens the choice. */
export const ParamSettingCard = ({ mainText, subText, onPress, style }: ParamSettingCardProps) => (
  <PressableDebounce accessibilityRole="button" disabled={!onPress} style={[styles.card, style]} onPress={onPress}>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.mainText}>
        {mainText}
      </Text>
      <Text numberOfLines={1} style={styles.subText}>
        {subText}
      </Text>
    </View>
    {onPress ? <ChevronRightIcon width={rpx(12)} height={rpx(22)} color={COLORS.dimText} /> : null}
  </PressableDebounce>
);

type ParamSummaryRowProps = {
  modelDisplayName: string;
  paramSummary: string;
  /** What the summary is made of. */
  paramCaption?: string;
  onModelPress?: () => void;
  onParamPress?: () => void;
  isLoading?: boolean;
};

/** Model and parameters of a video. Either opens its sheet. */
export function ParamSummaryRow({
  modelDisplayName,
  paramSummary,
  paramCaption = '分辨率·比例·时长·数量',
  onModelPress,
  onParamPress,
  isLoading = false,
}: ParamSummaryRowProps) {
  if (isLoading) return <Skeleton />;
  return (
    <View style={styles.block}>
      <BlockHeading icon={SlidersHorizontal} title="参数设置" />
      <View style={styles.cards}>
        <ParamSettingCard mainText={modelDisplayName} subText="视频模型" style={styles.narrow} onPress={onModelPress} />
        <ParamSettingCard mainText={paramSummary} subText={paramCaption} style={styles.wide} onPress={onParamPress} />
      </View>
    </View>
  );
}

const Skeleton = () => (
  <View style={styles.block}>
    <View style={styles.heading}>
      <View style={[styles.placeholder, { width: rpx(34), height: rpx(34) }]} />
      <View style={[styles.placeholder, { width: rpx(120), height: rpx(36) }]} />
    </View>
    <View style={styles.cards}>
      {['model', 'params'].map((card) => (
        <View key={card} style={[styles.card, styles.narrow]}>
          <View style={styles.texts}>
            <View style={[styles.placeholder, { width: '60%', height: rpx(32) }]} />
            <View style={[styles.placeholder, { width: '80%', height: rpx(28) }]} />
          </View>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { paddingTop: rpx(10), gap: rpx(20) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  cards: { flexDirection: 'row', gap: rpx(16) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(6),
    paddingHorizontal: rpx(16),
    paddingVertical: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.panel,
  },
  narrow: { flex: 2 },
  wide: { flex: 3 },
  texts: { flex: 1, gap: rpx(8) },
  mainText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), fontWeight: 'bold', color: COLORS.text },
  subText: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(38), color: COLORS.dimText },
  placeholder: { borderRadius: rpx(6), backgroundColor: COLORS.glass },
});
