import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Plus from 'lucide-react-native/icons/plus';
import Trash2 from 'lucide-react-native/icons/trash-2';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { NumberOrText } from '../../core/api/call';
import { useNativeFeaturesTheme } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { CardGridMetrics } from '../cardGridMetrics';
import { PressableDebounce } from '../PressableDebounce';
import { getVideoGenConfig } from '../pageConfig';
import { Text } from '../Text';
import { isOwn } from './useOwnItems';

/** The name is in the foot of the card. */
type CardSize = Pick<CardGridMetrics, 'cardWidth' | 'pictureHeight' | 'footHeight'>;

type OwnItemCardProps = {
  item: { id: NumberOrText; name: string; source: number };
  size: CardSize;
  /** Fills the upper part of the card. */
  image: ReactNode;
  /** Without it, the card can't be pressed. */
  onPress?: () => void;
  /** Undefined for cards that can't be selected. */
  isSelected?: boolean;
  onMenu?: () => void;
  onDelete?: () => void;
  /** More buttons in the corners. */
  children?: ReactNode;
};

export const OwnItemCard = ({ item, onMenu, onDelete, children, ...card }: OwnItemCardProps) => (
  <View testID={`own-item-${item.id}`}>
    <Card name={item.name} {...card} />
    {isOwn(item) ? null : <BuiltInTag />}
    {card.isSelected ? (
      <View pointerEvents="none" style={[styles.selected, { borderColor: getVideoGenConfig().selectedColor }]} />
    ) : null}
    {children}
    {onMenu ? (
      <CornerButton label={`管理${item.name}`} onPress={onMenu}>
        <Ellipsis size={rpx(32)} color={COLORS.text} />
      </CornerButton>
    ) : null}
    {onDelete ? (
      <CornerButton label={`删除${item.name}`} onPress={onDelete}>
        <Trash2 size={rpx(28)} color={COLORS.text} />
      </CornerButton>
    ) : null}
  </View>
);

type AddCardProps = { name: string; size: CardSize; onPress: () => void };

/** The first card, which opens the page to add an item. */
export const AddCard = (props: AddCardProps) => (
  <Card
    {...props}
    isBold
    image={
      <View style={[styles.add, { backgroundColor: getVideoGenConfig().addButtonContentBackgroundColor }]}>
        <View style={styles.plus}>
          <Plus size={rpx(44)} color={COLORS.text} />
        </View>
      </View>
    }
  />
);

type CardProps = Pick<OwnItemCardProps, 'size' | 'image' | 'onPress' | 'isSelected'> & {
  name: string;
  isBold?: boolean;
};

const Card = ({ name, size, image, onPress, isSelected, isBold = false }: CardProps) => (
  <PressableDebounce
    accessibilityRole={isSelected === undefined ? 'button' : 'radio'}
    accessibilityLabel={name}
    aria-checked={isSelected}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.card, { width: size.cardWidth }]}
  >
    <View style={[styles.picture, { height: size.pictureHeight }]}>{image}</View>
    <View style={[styles.foot, { height: size.footHeight }]}>
      <Text numberOfLines={1} style={[styles.name, isBold && styles.bold]}>
        {name}
      </Text>
    </View>
  </PressableDebounce>
);

function BuiltInTag() {
  const { systemTagGradient, systemTagTextColor } = useNativeFeaturesTheme().voice;
  return (
    <View
      pointerEvents="none"
      style={[styles.tag, { backgroundImage: `linear-gradient(90deg, ${systemTagGradient.join(', ')})` }]}
    >
      <Text style={[styles.tagText, { color: systemTagTextColor }]}>系统</Text>
    </View>
  );
}

type CornerButtonProps = {
  label: string;
  onPress: () => void;
  /** Default: the top right corner. */
  corner?: StyleProp<ViewStyle>;
  children: ReactNode;
};

export const CornerButton = ({ label, onPress, corner = styles.topRight, children }: CornerButtonProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={onPress}
    hitSlop={rpx(10)}
    style={[styles.corner, corner]}
  >
    <View style={styles.cornerIcon}>{children}</View>
  </PressableDebounce>
);

const RADIUS = rpx(18);

const styles = StyleSheet.create({
  card: { borderRadius: RADIUS, overflow: 'hidden', backgroundColor: COLORS.panel },
  picture: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: COLORS.raised },
  foot: { justifyContent: 'center', paddingHorizontal: rpx(18) },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  add: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  plus: {
    width: rpx(82),
    height: rpx(82),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: rpx(16),
    borderTopLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
  },
  tagText: { fontSize: rpx(TEXT_SIZES.badge), lineHeight: rpx(38) },
  selected: { ...StyleSheet.absoluteFill, borderWidth: rpx(5), borderRadius: RADIUS },
  corner: { position: 'absolute', padding: rpx(12) },
  topRight: { top: 0, right: 0 },
  cornerIcon: {
    width: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.scrim,
  },
});
