import { Picture } from 'platform/src/picture/Picture';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import audioPicture from '../../assets/images/tasks/audio.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { PlaceBadge } from '../../media/album/PlaceBadge';
import type { MediaKind } from '../../media/mediaKinds';
import { RemoveButton } from '../../media/RemoveButton';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { VideoThumbnailImage } from '../../media/VideoThumbnailImage';
import type { TemplateFormFile } from './templateForm';
import { templateRpx } from './templateRpx';

export const FILE_TILE_SIZE = templateRpx(180);

type FileTileProps = {
  file: TemplateFormFile;
  kind: MediaKind;
  /** What screen readers call it. */
  name: string;
  /** Among several files, from 1 on. */
  place?: number;
  gate: Pick<ComponentProps<typeof RequestPhotoPermission>, 'permission' | 'showAuthorizationPrompt'>;
  onPreview: () => void;
  onRemove: () => void;
  onReplace: () => void;
};

/** A file of the form, with all that can be done to it. */
export const FileTile = ({ file, kind, name, place, gate, onPreview, onRemove, onReplace }: FileTileProps) => (
  <View style={styles.tile}>
    <PressableDebounce accessibilityRole="button" accessibilityLabel={`预览${name}`} onPress={onPreview}>
      {kind === 'audio' ? (
        <Picture source={audioPicture} style={styles.picture} />
      ) : (
        <VideoThumbnailImage {...file} isVideo={kind === 'video'} contentFit="cover" style={styles.picture} />
      )}
    </PressableDebounce>
    {place ? <PlaceBadge place={place} style={styles.place} /> : null}
    <RemoveButton label={`移除${name}`} onPress={onRemove} />
    <RequestPhotoPermission {...gate} accessibilityLabel={`更换${name}`} style={styles.replace} onPress={onReplace}>
      <Text style={styles.replaceText}>更换</Text>
    </RequestPhotoPermission>
  </View>
);

const styles = StyleSheet.create({
  tile: { borderRadius: templateRpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.raised },
  picture: { width: FILE_TILE_SIZE, height: FILE_TILE_SIZE },
  place: { position: 'absolute', top: templateRpx(6), left: templateRpx(6) },
  replace: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    backgroundColor: COLORS.scrim,
  },
  replaceText: { color: COLORS.text, fontSize: templateRpx(TEXT_SIZES.note), lineHeight: templateRpx(52) },
});
