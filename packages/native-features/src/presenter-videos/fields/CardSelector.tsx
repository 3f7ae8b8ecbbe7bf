import { type ReactNode, useEffect, useRef } from 'react';
import { FlatList, type FlatListInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { handleNavigateWithLogin } from '../../account/loginGate';
import { AddCard, OwnItemCard } from '../../components/ownItems/OwnItemCard';
import type { NumberOrText } from '../../core/api/call';
import { openPage } from '../../core/navigation/openPage';
import type { PagePath } from '../../core/navigation/pageRegistry';
import { rpx } from '../../core/theme/rpx';

type SelectableItem = { id: NumberOrText; title: string; type: number };

type CardSelectorProps<Item extends SelectableItem> = {
  items: readonly Item[];
  /** The id of the selected item. */
  value?: NumberOrText;
  onChange: (id: NumberOrText) => void;
  /** The first card, which opens the page with all items. */
  add: { name: string; pathname: PagePath };
  renderImage: (item: Item) => ReactNode;
  renderButton: (item: Item) => ReactNode;
};

/** A row of cards to select one item, which scrolls to the center. */
export function CardSelector<Item extends SelectableItem>(props: CardSelectorProps<Item>) {
  const { items, value, onChange, add, renderImage, renderButton } = props;
  const list = useRef<FlatListInstance>(null);
  const { width } = useWindowDimensions();
  /** 0: none, as the first card adds an item. */
  const selectedIndex = items.findIndex(({ id }) => String(id) === String(value)) + 1;
  useEffect(() => {
    const center = PAGE_PADDING + selectedIndex * STRIDE + CARD.cardWidth / 2;
    if (selectedIndex > 0) list.current?.scrollToOffset({ offset: Math.max(0, center - width / 2), animated: true });
  }, [selectedIndex, width]);

  return (
    <FlatList
      ref={list}
      horizontal
      accessibilityRole="radiogroup"
      data={[null, ...items]}
      keyExtractor={(item) => (item ? String(item.id) : 'add')}
      renderItem={({ item, index }) => (
        <View style={styles.cell}>
          {item ? (
            <OwnItemCard
              item={{ id: item.id, name: item.title, source: item.type }}
              size={CARD}
              image={renderImage(item)}
              isSelected={index === selectedIndex}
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
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

const PAGE_PADDING = rpx(30);
const CARD = { cardWidth: rpx(196), pictureHeight: rpx(191), footHeight: rpx(51) };
const GAP = rpx(13);
const STRIDE = CARD.cardWidth + GAP;

const styles = StyleSheet.create({
  // Lets the cards scroll to the edges of the page.
  list: { flexGrow: 0, marginHorizontal: -PAGE_PADDING },
  content: { paddingHorizontal: PAGE_PADDING },
  cell: { marginRight: GAP },
});
