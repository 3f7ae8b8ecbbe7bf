import { LinearGradient } from 'expo-linear-gradient';
import { Picture } from 'platform/src/picture/Picture';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import badImage from '../../assets/images/home/cha.webp';
import goodImage from '../../assets/images/home/hao.webp';
import normalImage from '../../assets/images/home/zhong.webp';
import { Input } from '../../components/Input';
import { CloseIcon } from '../../components/icons';
import { getGradientStops, LinearButton } from '../../components/LinearButton';
import { PressableDebounce } from '../../components/PressableDebounce';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { BRAND_GRADIENT, COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

/** `level`: the value that the service expects. */
export const VIDEO_GRADES = [
  { value: 'good', label: '好', level: 1, image: goodImage },
  { value: 'normal', label: '中', level: 2, image: normalImage },
  { value: 'bad', label: '差', level: 3, image: badImage },
] as const;
export type VideoRating = (typeof VIDEO_GRADES)[number]['value'] | '';

type VideoRatingSheetProps = {
  sheetRef: Ref<SheetHandle>;
  videoId: string;
  rating: VideoRating;
  remark: string;
  onRatingChange: (rating: VideoRating) => void;
  onRemarkChange: (remark: string) => void;
  onSubmit: () => void;
  onHide?: () => void;
  gradientColors?: readonly string[];
  activeOptionBackgroundColor?: string;
};

/** The user rates a finished video. */
export const VideoRatingSheet = ({
  sheetRef,
  videoId,
  rating,
  remark,
  onRatingChange,
  onRemarkChange,
  onSubmit,
  onHide,
  gradientColors = BRAND_GRADIENT,
  activeOptionBackgroundColor = 'rgba(60, 35, 107, 1)',
}: VideoRatingSheetProps) => (
  <BottomSheet ref={sheetRef} title="视频评价" onHide={onHide}>
    <View style={styles.content}>
      <Text style={styles.label}>视频ID：{videoId || '-'}</Text>
      <Text style={styles.label}>评价：</Text>
      <View accessibilityRole="radiogroup" style={styles.grades}>
        {VIDEO_GRADES.map(({ value, label, image }) => {
          const isSelected = value === rating;
          return (
            <PressableDebounce
              key={value}
              accessibilityRole="radio"
              aria-checked={isSelected}
              style={styles.grade}
              onPress={() => onRatingChange(value)}
            >
              <LinearGradient
                {...getGradientStops(isSelected ? gradientColors : ['transparent'])}
                start={{ x: 0, y: 0.5 }}
                end={{ x: 1, y: 0.5 }}
                style={styles.border}
              >
                <View style={[styles.gradeContent, isSelected && { backgroundColor: activeOptionBackgroundColor }]}>
                  <Picture source={image} style={styles.icon} />
                  <Text style={styles.gradeLabel}>{label}</Text>
                </View>
              </LinearGradient>
            </PressableDebounce>
          );
        })}
      </View>
      <Text style={styles.label}>具体评价：</Text>
      <View>
        <Input
          multiline
          accessibilityLabel="具体评价"
          placeholder="请留下您的评价，感谢您的支持~"
          value={remark}
          onChangeText={onRemarkChange}
          style={styles.remark}
        />
        {remark ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel="清空评价"
            style={styles.clear}
            onPress={() => onRemarkChange('')}
          >
            <CloseIcon width={rpx(60)} height={rpx(60)} color="#989898" />
          </PressableDebounce>
        ) : null}
      </View>
      <LinearButton text="提交评价" width="100%" colors={gradientColors} onPress={onSubmit} />
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  content: { gap: rpx(20), paddingHorizontal: rpx(32), paddingBottom: rpx(10) },
  label: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  grades: { flexDirection: 'row', gap: rpx(20) },
  grade: { flex: 1 },
  border: { padding: rpx(3), borderRadius: rpx(20) },
  gradeContent: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(10),
    height: rpx(88),
    borderRadius: rpx(17),
    backgroundColor: COLORS.raised,
  },
  icon: { width: rpx(48), height: rpx(48) },
  gradeLabel: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body) },
  remark: {
    height: rpx(220),
    padding: rpx(24),
    paddingRight: rpx(72),
    borderRadius: rpx(20),
    backgroundColor: COLORS.raised,
  },
  clear: { position: 'absolute', top: rpx(4), right: rpx(4) },
});
