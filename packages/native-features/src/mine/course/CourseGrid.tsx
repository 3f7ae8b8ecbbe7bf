import { StyleSheet, View } from 'react-native';
import emptyPicture from '../../assets/images/ic_no_content.png';
import { CardGrid } from '../../components/CardGrid';
import { useCardGridMetrics } from '../../components/cardGridMetrics';
import { EmptyState } from '../../components/EmptyState';
import { ListFooter } from '../../components/ListFooter';
import { LoadFailed } from '../../components/LoadFailed';
import { LoadingOverlay } from '../../components/loading/LoadingOverlay';
import { PointerEventsType } from '../../components/pointerEvents';
import { usePagedList } from '../../core/requests/usePagedList';
import { rpx } from '../../core/theme/rpx';
import { CourseCard, useCourseCardStyles } from './CourseCard';
import { loadCourses } from './courses';

const PAGE_SIZE = 100;
const STALE_TIME_MS = 5 * 60_000;

/** Landscape cards, two per row on a phone. */
const SIZES = {
  columns: [2, 5],
  minWidth: 346,
  side: 21,
  gap: 24,
  picture: (cardWidth: number) => Math.round((cardWidth * 205) / 346),
  foot: 136,
} as const;

type CourseGridProps = {
  categoryId: number;
  isActive: boolean;
  /** The tab is active or next to the active one. */
  isNear: boolean;
  buttonBorderColor?: string;
};

export function CourseGrid({ categoryId, isActive, isNear, buttonBorderColor }: CourseGridProps) {
  const list = usePagedList({
    queryKey: ['courses', categoryId],
    loadPage: (page) => loadCourses(categoryId, page, PAGE_SIZE),
    // Courses have no ids.
    getId: (course) => course,
    isActive,
    staleTime: STALE_TIME_MS,
    isPublic: true,
  });
  const metrics = useCardGridMetrics(SIZES);
  const cardStyles = useCourseCardStyles(metrics);
  const { items, status } = list;
  return (
    <>
      <CardGrid
        list={list}
        items={items}
        renderCard={(course) => (
          <CourseCard course={course} styles={cardStyles} buttonBorderColor={buttonBorderColor} />
        )}
        metrics={metrics}
        isDrawn={isNear}
        contentContainerStyle={styles.content}
      >
        <View style={styles.end}>
          {items.length > 0 ? <ListFooter list={list} moreHint="上拉加载更多" /> : null}
          {status === 'failed' ? <LoadFailed error={list.error} onRetry={list.retry} /> : null}
          {status === 'ready' && items.length === 0 ? <EmptyState picture={emptyPicture} title="暂无课程数据" /> : null}
        </View>
      </CardGrid>
      {status === 'loading' ? <LoadingOverlay title="加载中..." pointerEvents={PointerEventsType.boxNone} /> : null}
    </>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 }, end: { flexGrow: 1, paddingBottom: rpx(40) } });
