/*
 * Draws one selected file as a square tile. It holds no state: a tap on the thumbnail previews the
 * file, and the buttons on top remove or replace it through the parent's callbacks. Replacing goes
 * through the permission button, because it opens the album again just as adding does.
 */
import { Picture } from 'platform/src/picture/Picture';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import audioImage from '../../assets/images/tasks/audio.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { NumberBadge } from '../../media/album/NumberBadge';
import type { MediaKind } from '../../media/mediaKinds';
import { RemoveButton } from '../../media/RemoveButton';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { VideoThumbnailImage } from '../../media/VideoThumbnailImage';
import type { TemplateFormFile } from './templateForm';
import { templateRpx } from './templateRpx';

/**
 * FileField uses this size for its add button as well, so the button and the tiles line up in the
 * strip.
 */
export const FILE_TILE_SIZE = templateRpx(180);

type FileTileProps = {
  file: TemplateFormFile;
  /**
   * Audio has no frame to show and gets a fixed picture. Other kinds get a thumbnail made from the
   * file's own fields, with isVideo set for 'video'.
   */
  kind: MediaKind;
  /** For screen readers. */
  name: string;
  /** Counted from 1. Undefined if there can only be one file. */
  number?: number;
  /**
   * Picked from the button's own props, so a change to its permission types is checked here too.
   */
  permissionProps: Pick<ComponentProps<typeof RequestPhotoPermission>, 'permission' | 'showAuthorizationPrompt'>;
  onPreview: () => void;
  /**
   * The tile stays until the parent passes a list without this file.
   */
  onRemove: () => void;
  onReplace: () => void;
};

/** A selected file with buttons to preview, remove and replace it. */
export const FileTile = ({
  file,
  kind,
  name,
  number,
  permissionProps,
  onPreview,
  onRemove,
  onReplace,
}: FileTileProps) => (
  <View style={styles.tile}>
    <PressableDebounce accessibilityRole="button" accessibilityLabel={`预览${name}`} onPress={onPreview}>
      {kind === 'audio' ? (
        <Picture source={audioImage} style={styles.thumbnail} />
      ) : (
        <VideoThumbnailImage {...file} isVideo={kind === 'video'} contentFit="cover" style={styles.thumbnail} />
      )}
    </PressableDebounce>
    {number ? <NumberBadge number={number} style={styles.number} /> : null}
    <RemoveButton label={`移除${name}`} onPress={onRemove} />
    <RequestPhotoPermission
      {...permissionProps}
      accessibilityLabel={`更换${name}`}
      style={styles.replace}
      onPress={onReplace}
    >
      <Text style={styles.replaceText}>更换</Text>
    </RequestPhotoPermission>
  </View>
);

/**
 * Only the thumbnail gives the tile its size. The number and the replace bar are positioned
 * absolutely and lie over it, and overflow: 'hidden' cuts the bar to the rounded corners.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: templateRpx(RADII.card), overflow: 'hidden', backgroundColor: COLORS.raised },
  thumbnail: { width: FILE_TILE_SIZE, height: FILE_TILE_SIZE },
  number: { position: 'absolute', top: templateRpx(6), left: templateRpx(6) },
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
