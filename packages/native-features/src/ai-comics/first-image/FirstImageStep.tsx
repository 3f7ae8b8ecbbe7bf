import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FramedButton } from '../../components/FramedButton';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { findSame } from '../../core/utils/findSame';
import { parseRatio } from '../../video-models/videoParams';
import { ACCENT } from '../accent';
import { AI_COMIC_STATUS, type AiComicFirstImageDetail, type AiComicStyle, isAiComicProcessing } from '../aiComicApi';
import { DrawingOverlay } from '../DrawingOverlay';
import { RetryableImage } from '../RetryableImage';
import { StepFooter } from '../StepFooter';
import { BackAdjustSheet } from './BackAdjustSheet';
import { UnitCountStepper } from './UnitCountStepper';

type FirstImageStepProps = {
  detail: AiComicFirstImageDetail;
  styles: AiComicStyle[];
  isBusy: boolean;
  onVerify?: () => void;
  onRetry: () => void;
  onConfirm: (unitCount: number) => void;
  onBackToCharacters: () => void;
  onBackToSettings: () => void;
};

const DEFAULT_ASPECT_RATIO = 650 / 867;

/** Like "场景 03". */
const getSceneTitle = (index = 1) => `场景 ${String(index).padStart(2, '0')}`;

function getStyleName({ import_input }: AiComicFirstImageDetail, availableStyles: AiComicStyle[]) {
  const { ai_comic_style_name, art_style, style_image_url } = import_input ?? {};
  return (
    ai_comic_style_name ||
    availableStyles.find(({ value }) => value !== '' && value === art_style)?.name ||
    findSame(availableStyles, ({ image_url }) => ({ url: image_url }), { url: style_image_url })?.name
  );
}

/** The first image of the comic. To confirm it, the user selects how many images to draw. */
export function FirstImageStep({
  detail,
  styles: availableStyles,
  isBusy,
  onVerify,
  onRetry,
  onConfirm,
  ...backActions
}: FirstImageStepProps) {
  const { first_image, units, import_input, chapter_parse_status } = detail;
  const statuses = [chapter_parse_status, first_image?.status];
  const status =
    statuses.find((one) => one === AI_COMIC_STATUS.FAILED) ??
    statuses.find(isAiComicProcessing) ??
    // Without an image the user needs the retry button.
    (first_image?.image_url ? undefined : AI_COMIC_STATUS.FAILED);
  const isReady = first_image?.status === AI_COMIC_STATUS.SUCCESS && first_image.image_url !== '';

  const paragraphCount = detail.unit_count || units.length;
  const minCount = detail.min_generate_unit_count || 1;
  const maxCount = detail.max_generate_unit_count || paragraphCount;
  const [selectedCount, setSelectedCount] = useState<number>();
  const count = selectedCount ?? paragraphCount;
  const backSheet = useRef<SheetHandle>(null);

  const details = {
    人物: units.find(({ unit_id }) => unit_id === first_image?.unit_id)?.character_names.join('、'),
    画幅比例: import_input?.aspect_ratio,
    画风: getStyleName(detail, availableStyles),
  };
  return (
    <View style={styles.step}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            {getSceneTitle(first_image?.unit_index)}
          </Text>
          <View
            style={[
              styles.image,
              { aspectRatio: parseRatio(import_input?.aspect_ratio ?? '') ?? DEFAULT_ASPECT_RATIO },
            ]}
          >
            {first_image?.image_url ? (
              <RetryableImage
                url={first_image.image_url}
                isCovered={status !== undefined}
                accessibilityLabel="首图"
                style={StyleSheet.absoluteFill}
              />
            ) : null}
            <DrawingOverlay
              status={status}
              drawingText={chapter_parse_status === AI_COMIC_STATUS.GENERATING ? '正在解析章节' : '正在生成首图'}
              failureText={
                detail.chapter_parse_error_message || first_image?.error_message || detail.error_message || '生成失败'
              }
            >
              <FramedButton isSmall text="重新生成" disabled={isBusy} onPress={onRetry} />
            </DrawingOverlay>
          </View>
          <View style={styles.details}>
            {Object.entries(details).map(([name, value], index) => (
              <View key={name} style={[styles.detail, index > 0 && styles.detailBorder]}>
                <Text style={styles.hint}>{name}</Text>
                <Text numberOfLines={1} style={styles.value}>
                  {value || '—'}
                </Text>
              </View>
            ))}
          </View>
          <View style={styles.row}>
            <View style={styles.texts}>
              <Text style={styles.value}>画面效果已锁定</Text>
              <Text style={styles.hint}>如需修改基础设定，请返回调整</Text>
            </View>
            <FramedButton isSmall text="返回调整" onPress={() => backSheet.current?.show()} />
          </View>
        </View>
      </ScrollView>
      <StepFooter
        text="确认并批量生成"
        disabled={isBusy || !isReady}
        onVerify={onVerify}
        onPress={() => onConfirm(count)}
      >
        {paragraphCount > 0 ? (
          <View style={styles.row}>
            <View style={styles.texts}>
              <Text style={styles.value}>调整最终生成张数</Text>
              <Text style={styles.hint}>{`已拆分${paragraphCount}个段落，系统建议${minCount}-${maxCount}张`}</Text>
            </View>
            <UnitCountStepper count={count} min={minCount} max={maxCount} onChange={setSelectedCount} />
          </View>
        ) : null}
      </StepFooter>
      <BackAdjustSheet ref={backSheet} {...backActions} />
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flex: 1 },
  content: { gap: rpx(24), paddingHorizontal: rpx(30), paddingVertical: rpx(28) },
  card: { gap: rpx(24), padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  title: { color: ACCENT, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(44), fontWeight: 'bold' },
  image: {
    width: '100%',
    overflow: 'hidden',
    borderWidth: rpx(2),
    borderColor: COLORS.line,
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.page,
  },
  details: { flexDirection: 'row' },
  detail: { flex: 1, alignItems: 'center', gap: rpx(4), paddingHorizontal: rpx(12) },
  detailBorder: { borderLeftWidth: rpx(2), borderLeftColor: COLORS.line },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(20) },
  texts: { flex: 1, gap: rpx(4) },
  value: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
