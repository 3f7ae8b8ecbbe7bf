import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import buttonImage from '../../assets/images/mine/ic_view_course.webp';
import eye from '../../assets/images/tutorial/eyes.webp';
import { CoverPicture } from '../../components/CoverPicture';
import type { CardGridMetrics } from '../../components/cardGridMetrics';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { TutorialCourse } from '../../core/api/systemApi';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { playCourse } from './courses';

type CourseCardProps = {
  course: TutorialCourse;
  /** Created once for all cards. */
  styles: ReturnType<typeof useCourseCardStyles>;
  /** Gives the button a border instead of a background image. */
  buttonBorderColor?: string;
};

export const CourseCard = ({ course, styles, buttonBorderColor }: CourseCardProps) => (
  <PressableDebounce accessibilityRole="button" style={styles.card} onPress={() => playCourse(course)}>
    <View style={styles.cover}>
      <CoverPicture uri={course.img_url} width={styles.card.width} fadesIn />
    </View>
    <View style={styles.panel}>
      <Text numberOfLines={1} style={styles.title}>
        {course.title}
      </Text>
      <View style={styles.row}>
        <Picture source={eye} style={styles.eye} />
        <Text numberOfLines={1} style={styles.views}>
          {course.view_count}
        </Text>
        <View
          style={[styles.button, buttonBorderColor ? [styles.buttonBorder, { borderColor: buttonBorderColor }] : null]}
        >
          {buttonBorderColor ? null : <Picture source={buttonImage} contentFit="fill" style={styles.buttonImage} />}
          <Text style={styles.buttonText}>查看课程</Text>
        </View>
      </View>
    </View>
  </PressableDebounce>
);

export const useCourseCardStyles = ({ cardWidth, cardHeight, pictureHeight }: CardGridMetrics) =>
  useResponsiveStyles(
    ({ rpxLocked: rpx }) => ({
      card: {
        width: cardWidth,
        height: cardHeight,
        borderRadius: rpx(RADII.card),
        overflow: 'hidden',
        backgroundColor: COLORS.sheet,
      },
      cover: { height: pictureHeight, backgroundColor: COLORS.raised },
      panel: { flex: 1, justifyContent: 'space-evenly', paddingHorizontal: rpx(16) },
      title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
      row: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
      eye: { width: rpx(30), height: rpx(30) },
      views: { flex: 1, color: '#999999', fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
      button: { width: rpx(128), height: rpx(48), alignItems: 'center', justifyContent: 'center' },
      buttonBorder: { borderWidth: rpx(2), borderRadius: rpx(RADII.tile) },
      buttonImage: { position: 'absolute', width: '100%', height: '100%' },
      buttonText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(36), fontWeight: 'bold' },
    }),
    [cardWidth, cardHeight, pictureHeight],
  );
