import { FlashList } from '@shopify/flash-list';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MusicNoteIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { formatTime } from '../../core/texts/time';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { NumberBadge } from './NumberBadge';
import { pickAudioFile } from './pickAudioFile';

type AudioListProps = {
  assets: readonly GalleryAsset[];
  selectedIds?: readonly string[];
  onPress: (asset: GalleryAsset) => void;
  onEndReached: () => void;
};

/** If the album has no audio files, as on every iPhone, the user can pick one from the phone's storage. */
export function AudioList({ assets, selectedIds, onPress, onEndReached }: AudioListProps) {
  const [files, setFiles] = useState<GalleryAsset[]>([]);
  const pickFile = async () => {
    try {
      const file = await pickAudioFile();
      if (!file) return;
      setFiles((previous) => [...previous, file]);
      onPress(file);
    } catch (error) {
      console.warn('The audio file could not be read', error);
      showToast('音频获取失败');
    }
  };

  return (
    <FlashList
      data={[...files, ...assets]}
      keyExtractor={({ id }) => id}
      extraData={selectedIds}
      renderItem={({ item }) => (
        <AudioRow
          asset={item}
          number={selectedIds ? selectedIds.indexOf(item.id) + 1 : undefined}
          onPress={() => onPress(item)}
        />
      )}
      ListEmptyComponent={<Text style={styles.empty}>未获取到音频~</Text>}
      ListFooterComponent={
        assets.length === 0 ? (
          <PressableDebounce accessibilityRole="button" onPress={pickFile} style={styles.files}>
            <FolderOpen size={rpx(40)} color={COLORS.text} />
            <Text style={styles.filesText}>从文件中选择</Text>
          </PressableDebounce>
        ) : null
      }
      onEndReachedThreshold={1}
      onEndReached={onEndReached}
    />
  );
}

type AudioRowProps = { asset: GalleryAsset; number?: number; onPress: () => void };

const AudioRow = ({ asset: { filename, duration }, number, onPress }: AudioRowProps) => (
  <PressableDebounce
    accessibilityRole={number === undefined ? 'button' : 'checkbox'}
    accessibilityLabel={`音频 ${filename}`}
    aria-checked={number === undefined ? undefined : number > 0}
    onPress={onPress}
    style={styles.row}
  >
    <View style={styles.note}>
      <MusicNoteIcon width={rpx(52)} height={rpx(52)} color={COLORS.highlight} />
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
        {filename}
      </Text>
      <Text style={styles.duration}>{formatTime(duration)}</Text>
    </View>
    {number === undefined ? null : <NumberBadge number={number} />}
  </PressableDebounce>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(24),
    paddingHorizontal: rpx(30),
    paddingVertical: rpx(18),
  },
  note: {
    width: rpx(88),
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  texts: { flex: 1, gap: rpx(8) },
  name: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label) },
  duration: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), fontVariant: ['tabular-nums'] },
  empty: { paddingTop: rpx(240), color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.label), textAlign: 'center' },
  files: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: rpx(16),
    height: rpx(88),
    marginTop: rpx(48),
    paddingHorizontal: rpx(44),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  filesText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label) },
});
