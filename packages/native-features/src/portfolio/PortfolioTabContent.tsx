import { useEffect, useRef } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import emptyPicture from '../assets/images/ic_empty.webp';
import { CardGrid } from '../components/CardGrid';
import { ListFooter } from '../components/ListFooter';
import { SignInPrompt } from '../components/SignInPrompt';
import { EmptyList } from './EmptyList';
import { PortfolioCard } from './PortfolioCard';
import { cardRpx, usePortfolioMetrics } from './portfolioMetrics';
import { usePortfolioItems } from './portfolioQuery';
import type { CategoryTab, ListSource } from './portfolioTabs';
import { getActiveQuery, usePortfolioStore } from './usePortfolioStore';

type PortfolioTabContentProps = {
  source: ListSource;
  tab: CategoryTab;
  /** The chosen tab. */
  isActive: boolean;
  /** The chosen tab or beside it. */
  isNear: boolean;
  /** The user looks at it. */
  isShown: boolean;
};

/** One page of the portfolio: the works of a category. */
export function PortfolioTabContent(props: PortfolioTabContentProps) {
  const { source, tab, isActive, isNear, isShown } = props;
  const status = usePortfolioStore((state) => (isActive ? getActiveQuery(state).status : undefined));
  const works = usePortfolioItems({ source, category: tab.id, status }, isShown);
  const { items } = works;

  const scroll = useRef<ScrollViewInstance>(null);
  const former = useRef({ status, length: 0 });
  useEffect(() => {
    // The former place means nothing in another list, or in one that starts anew.
    if (status !== former.current.status || items.length < former.current.length)
      scroll.current?.scrollTo({ y: 0, animated: false });
    former.current = { status, length: items.length };
  }, [status, items]);

  const ticket = useUserStore(({ userInfo }) => userInfo.ticket);
  const tourist_mode = useTouristModeStore((state) => state.tourist_mode);
  const isEditing = usePortfolioStore((state) => state.isEditing);
  const metrics = usePortfolioMetrics();
  const { cardWidth, cardHeight } = metrics;
  // Works of all categories stand side by side there.
  const showsCategory = tab.id === 0;
  const { bottom } = useSafeAreaInsets();
  if (!ticket && !tourist_mode) return <SignInPrompt picture={emptyPicture} title="登录后可查看您的作品集" />;
  return (
    <CardGrid
      list={works}
      canPull={ticket !== ''}
      ref={scroll}
      items={items}
      renderCard={(item) => (
        <PortfolioCard item={item} cardWidth={cardWidth} cardHeight={cardHeight} showsCategory={showsCategory} />
      )}
      metrics={metrics}
      isDrawn={isNear}
    >
      {/* Reaches below the bar that lies over the end of the list. */}
      <View style={{ paddingBottom: cardRpx(isEditing ? 150 : 170) + bottom }}>
        {items.length > 0 ? (
          <ListFooter list={works} moreHint="上拉加载更多" endHint="仅展示最近30天的记录" />
        ) : (
          <EmptyList list={works} source={source} homeTab={tab.homeTab} />
        )}
      </View>
    </CardGrid>
  );
}
