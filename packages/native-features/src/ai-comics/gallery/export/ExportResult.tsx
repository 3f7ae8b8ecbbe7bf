import CircleMinus from 'lucide-react-native/icons/circle-minus';
import type { ComponentType } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import { LinearButton } from '../../../components/LinearButton';
import { Text } from '../../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../../core/theme/designTokens';
import { rpx } from '../../../core/theme/rpx';
import { FailureMark, SuccessTick } from '../../../tasks/progress/taskIcons';
import type { ExportImage } from './useAlbumExport';

type ExportResultProps = {
  images: readonly ExportImage[];
  unsaved: readonly ExportImage[];
  note: string;
  onRetry: () => void;
};

/** The number of saved and failed images, with a retry button. */
export const ExportResult = ({ images, unsaved, note, onRetry }: ExportResultProps) => (
  <View style={styles.result}>
    <View style={styles.row}>
      <Count icon={SuccessTick} title="导出成功" count={images.length - unsaved.length} />
      <Count icon={FailureMark} title="导出失败" count={unsaved.length} />
    </View>
    <Text style={styles.note}>{note}</Text>
    {unsaved.length > 0 ? (
      <>
        <Text style={styles.title}>失败图片编号</Text>
        <ScrollView style={styles.list} contentContainerStyle={styles.numbers}>
          {unsaved.map(({ number }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two images can have the same number
            <Text key={index} style={styles.number}>
              {String(number).padStart(2, '0')}
            </Text>
          ))}
        </ScrollView>
        <LinearButton text="重新导出失败图片" width="100%" onPress={onRetry} />
      </>
    ) : null}
  </View>
);

type CountProps = { icon: ComponentType<SvgProps>; title: string; count: number };

const Count = ({ icon: Icon, title, count }: CountProps) => (
  <View style={styles.count}>
    {count > 0 ? <Icon {...ICON} /> : <CircleMinus {...ICON} color={COLORS.dimText} />}
    <View>
      <Text style={styles.countTitle}>{title}</Text>
      <Text style={styles.countText}>{count}张</Text>
    </View>
  </View>
);

const ICON = { width: rpx(52), height: rpx(52) };

const styles = StyleSheet.create({
  result: { gap: rpx(24), paddingHorizontal: rpx(30), paddingBottom: rpx(40) },
  row: { flexDirection: 'row', gap: rpx(20) },
  count: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    padding: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  countTitle: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
  countText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(46), fontWeight: 'bold' },
  note: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), textAlign: 'center' },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold' },
  list: { maxHeight: rpx(200), flexGrow: 0 },
  numbers: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  number: {
    minWidth: rpx(72),
    paddingHorizontal: rpx(16),
    borderRadius: rpx(RADII.badge),
    overflow: 'hidden',
    color: COLORS.danger,
    backgroundColor: COLORS.raised,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(52),
    textAlign: 'center',
  },
});
