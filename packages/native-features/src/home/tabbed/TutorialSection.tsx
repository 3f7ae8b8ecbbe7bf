import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import eyes from '../../assets/images/tutorial/eyes.webp';
import arrow from '../../assets/images/tutorial/ic_arrow_right.webp';
import { CoverPicture } from '../../components/CoverPicture';
import { LoadFailed } from '../../components/LoadFailed';
import { overridable } from '../../components/overrides';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { TutorialCourse } from '../../core/api/systemApi';
import { openPage } from '../../core/navigation/openPage';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { playCourse } from '../../mine/course/courses';
import { useTutorials } from './useTutorials';

const EMPTY = { items: [], hasMore: false };

/** Videos that show how the tools of a tab are used. */
export default overridable('TutorialSection', TutorialSection);

function TutorialSection({ categoryId, isActive }: { categoryId: number; isActive: boolean }) {
  const styles = useTutorialSectionStyles();
  const { data: { items: courses, hasMore } = EMPTY, isSuccess, isError, refetch } = useTutorials(categoryId, isActive);
  if (isSuccess && courses.length === 0) return null;
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.heading}>
        教程中心
      </Text>
      {isError && courses.length === 0 ? <LoadFailed isSection onRetry={() => void refetch()} /> : null}
      {courses.map((item, index) => (
        <CourseItem
          // biome-ignore lint/suspicious/noArrayIndexKey: courses have no ids
          key={index}
          item={item}
          isLast={!hasMore && index === courses.length - 1}
          styles={styles}
          onPress={playCourse}
        />
      ))}
      {hasMore ? (
        <PressableDebounce
          accessibilityRole="button"
          style={styles.more}
          onPress={() => openPage({ pathname: '/(mine)/course' })}
        >
          <Text style={styles.moreText}>查看更多教程</Text>
        </PressableDebounce>
      ) : null}
    </View>
  );
}

type CourseItemProps = {
  item: TutorialCourse;
  isLast: boolean;
  styles: ReturnType<typeof useTutorialSectionStyles>;
  onPress: (item: TutorialCourse) => void;
};

function CourseItem({ item, isLast, styles, onPress }: CourseItemProps) {
  return (
    <PressableDebounce
      accessibilityRole="button"
      style={[styles.course, !isLast && styles.courseWithDivider]}
      onPress={() => onPress(item)}
    >
      <CoverPicture uri={item.img_url} width={styles.picture.width} style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {item.title}
        </Text>
        <View style={styles.views}>
          <Picture source={eyes} style={styles.eyes} />
          <Text style={styles.viewCount}>{item.view_count}</Text>
        </View>
      </View>
      <Picture source={arrow} style={styles.arrow} />
    </PressableDebounce>
  );
}

const useTutorialSectionStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx, width }) => ({
    card: {
      alignSelf: 'center',
      width: width - 2 * rpx(28),
      marginTop: rpx(40),
      padding: rpx(28),
      borderRadius: rpx(RADII.sheet),
      backgroundColor: COLORS.glass,
    },
    heading: {
      marginBottom: rpx(28),
      fontSize: rpx(TEXT_SIZES.heading),
      lineHeight: rpx(45),
      fontWeight: 'bold',
      color: COLORS.text,
    },
    course: { flexDirection: 'row', alignItems: 'center', gap: rpx(18) },
    courseWithDivider: {
      marginBottom: rpx(28),
      paddingBottom: rpx(28),
      borderBottomWidth: rpx(2),
      borderBottomColor: COLORS.line,
    },
    picture: { width: rpx(162), height: rpx(106), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
    texts: { flex: 1, gap: rpx(8) },
    title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(38), color: COLORS.text },
    views: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
    eyes: { width: rpx(30), height: rpx(30) },
    viewCount: { fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(32), color: COLORS.quietText },
    arrow: { width: rpx(66), height: rpx(66), marginRight: -rpx(10) },
    more: { alignSelf: 'center', paddingHorizontal: rpx(28), paddingVertical: rpx(16) },
    moreText: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), color: COLORS.quietText },
  }));
