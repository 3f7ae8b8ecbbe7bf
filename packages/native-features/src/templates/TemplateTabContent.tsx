import { useEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import emptyPicture from '../assets/images/ic_no_content.png';
import { EmptyState } from '../components/EmptyState';
import { useResponsiveStrategies } from '../core/theme/responsive';
import { TemplateList } from './TemplateList';
import { useTemplates } from './templateLists';
import { useExposure } from './useExposure';

/** The app's tab bar lies over the end of the list. */
const TAB_BAR_SPACE = 170;

type TemplateTabContentProps = {
  materialType: number;
  keyword: string;
  /** The active tab or beside it. */
  isNear: boolean;
  /** The user looks at it. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: what another word finds begins at the top
  useEffect(() => scroll.current?.scrollTo({ y: 0, animated: false }), [keyword]);
  return (
    <TemplateList
      ref={scroll}
      list={list}
      pageName="aiTemplatePage"
      isDrawn={isNear}
      bottomPadding={rpx(TAB_BAR_SPACE) + bottom}
      {...exposure}
    >
      <EmptyState picture={emptyPicture} title="暂无模板" />
    </TemplateList>
  );
}
