import type { ReactElement } from 'react';
import type { PageType } from '../sibling/navigationRules';
import { SkeletonListContainer } from './SkeletonListContainer';
import { SkeletonShopProductDetailContainer } from './SkeletonShopProductDetailContainer';
import { SkeletonTaskDetailContainer } from './SkeletonTaskDetailContainer';
import { SkeletonTextComponent } from './SkeletonTextComponent';
import { SkeletonVideoContainer } from './SkeletonVideoContainer';

const SKELETONS: Record<PageType, ReactElement> = {
  video: <SkeletonVideoContainer />,
  list: <SkeletonListContainer />,
  taskDetail: <SkeletonTaskDetailContainer />,
  shopProductDetail: <SkeletonShopProductDetailContainer />,
  text: <SkeletonTextComponent showHeader />,
};

const isPageType = (value: string): value is PageType => Object.hasOwn(SKELETONS, value);

/** Unknown page types get the skeleton of `text`. */
export const getSkeleton = (pageType = '') => SKELETONS[isPageType(pageType) ? pageType : 'text'];

export const HOME_SKELETON = <SkeletonTextComponent />;
