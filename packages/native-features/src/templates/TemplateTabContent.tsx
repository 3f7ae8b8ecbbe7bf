import { useEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import emptyImage from '../assets/images/ic_no_content.png';
import { EmptyState } from '../components/EmptyState';
import { useResponsiveStrategies } from '../core/theme/responsive';
import { TemplateList } from './TemplateList';
import { useTemplates } from './templateLists';
import { useExposure } from './useExposure';

/** In design units. The app's tab bar covers the end of the list. */
const TAB_BAR_HEIGHT = 170;

type TemplateTabContentProps = {
  materialType: number;
  keyword: string;
  /** This tab is active or next to the active one. */
  isNear: boolean;
  /** This tab is active and its page is in front. */
  isShown: boolean;
};

/** The templates of one material type. */
export function TemplateTabContent(props: TemplateTabContentProps) {
  const { materialType, keyword, isNear, isShown } = props;
  const list = useTemplates(materialType, keyword, isShown);
  const exposure = useExposure(list.items, isShown);
  const { rpx } = useResponsiveStrategies().fixedContent;
  const { bottom } = useSafeAreaInsets();

  const scroll = useRef<ScrollViewInstance>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls to the top for each new keyword
  useEffect(() => scroll.current?.scrollTo({ y: 0, animated: false }), [keyword]);
  return (
    <TemplateList
      ref={scroll}
      list={list}
      pageName="aiTemplatePage"
      isDrawn={isNear}
      bottomPadding={rpx(TAB_BAR_HEIGHT) + bottom}
      {...exposure}
    >
      <EmptyState picture={emptyImage} title="暂无模板" />
    </TemplateList>
  );
}
