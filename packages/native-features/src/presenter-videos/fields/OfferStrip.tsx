import { type ReactNode, useEffect, useRef } from 'react';
import { FlatList, type FlatListInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { handleNavigateWithLogin } from '../../account/loginGate';
import { AddCard, OwnItemCard } from '../../components/ownItems/OwnItemCard';
import type { NumberOrText } from '../../core/api/call';
import { openPage } from '../../core/navigation/openPage';
import type { PagePath } from '../../core/navigation/pageRegistry';
import { rpx } from '../../core/theme/rpx';

type Offer = { id: NumberOrText; title: string; type: number };

type OfferStripProps<Item extends Offer> = {
  items: readonly Item[];
  /** The id of the chosen one. */
  value?: NumberOrText;
  onChange: (id: NumberOrText) => void;
  /** Leads to where all are listed and new ones are made. */
  add: { name: string; pathname: PagePath };
  renderPicture: (item: Item) => ReactNode;
  renderButton: (item: Item) => ReactNode;
};

/** Cards side by side, one to choose. The chosen one moves into the middle. */
export function OfferStrip<Item extends Offer>(props: OfferStripProps<Item>) {
  const { items, value, onChange, add, renderPicture, renderButton } = props;
  const strip = useRef<FlatListInstance>(null);
  const { width } = useWindowDimensions();
  const place = items.findIndex(({ id }) => String(id) === String(value)) + 1;
  useEffect(() => {
    const middle = SIDE + place * STRIDE + CARD.cardWidth / 2;
    if (place > 0) strip.current?.scrollToOffset({ offset: Math.max(0, middle - width / 2), animated: true });
  }, [place, width]);

  return (
    <FlatList
      ref={strip}
      horizontal
      accessibilityRole="radiogroup"
      data={[null, ...items]}
      keyExtractor={(item) => (item ? String(item.id) : 'add')}
      renderItem={({ item, index }) => (
        <View style={styles.place}>
          {item ? (
            <OwnItemCard
              item={{ id: item.id, name: item.title, source: item.type }}
              size={CARD}
              picture={renderPicture(item)}
              isChosen={index === place}
              onPress={() => onChange(item.id)}
            >
              {renderButton(item)}
            </OwnItemCard>
          ) : (
            <AddCard
              name={add.name}
              size={CARD}
              onPress={() =>
                handleNavigateWithLogin(() => openPage({ pathname: add.pathname, params: { jumpFrom: 'kb' } }))
              }
            />
          )}
        </View>
      )}
      getItemLayout={(_items, index) => ({ length: STRIDE, offset: STRIDE * index, index })}
      snapToInterval={STRIDE}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.content}
    />
  );
}

const SIDE = rpx(30);
const CARD = { cardWidth: rpx(196), pictureHeight: rpx(191), footHeight: rpx(51) };
const GAP = rpx(13);
const STRIDE = CARD.cardWidth + GAP;

const styles = StyleSheet.create({
  // The cards leave at the edge of the page.
  strip: { flexGrow: 0, marginHorizontal: -SIDE },
  content: { paddingHorizontal: SIDE },
  place: { marginRight: GAP },
});
