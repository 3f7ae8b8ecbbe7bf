import ImagePlus from 'lucide-react-native/icons/image-plus';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CoverPicture } from '../components/CoverPicture';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { PickedImage } from './mediaKinds';
import { RemoveButton } from './RemoveButton';
import { RequestPhotoPermission } from './RequestPhotoPermission';
import { usePickedImages } from './usePickedImages';

type ImageInputProps = {
  value: readonly PickedImage[];
  onChange: (images: PickedImage[]) => void;
  /** With 1, the image fills the field. */
  maxCount?: number;
  /** Name of a single image in error messages. */
  name?: string;
  /** Shown while there is no image. */
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
  /** For a single image. */
  uploadStyle?: StyleProp<ViewStyle>;
  confirmTextColor?: ColorValue;
};

/** Lets the user pick images from the album, and remove them. */
export function ImageInput({
  value,
  onChange,
  maxCount = 1,
  name,
  placeholder,
  style,
  uploadStyle,
  confirmTextColor,
}: ImageInputProps) {
  const { pick, remove, album } = usePickedImages({ value, onChange, maxCount, name, confirmTextColor });
  const [first] = value;
  return (
    <View style={[styles.input, style]}>
      {/* A retried task can have more images than `maxCount`. All are shown, as all are submitted. */}
      {first && maxCount === 1 && value.length === 1 ? (
        <SingleImage image={first} onRemove={() => remove(0)} style={uploadStyle} />
      ) : (
        <View style={[styles.tiles, !first && styles.empty]}>
          {value.map((image, index) => (
            <ImageTile
              key={image.id || `${image.uri}_${index}`}
              image={image}
              number={index + 1}
              onRemove={() => remove(index)}
            />
          ))}
          {value.length < maxCount ? (
            <RequestPhotoPermission
              permission="videoRead"
              showAuthorizationPrompt
              accessibilityLabel={(!first && placeholder) || '添加图片'}
              onPress={pick}
              style={!first && styles.emptyField}
            >
              <View style={styles.addIcon}>
                <ImagePlus size={rpx(56)} color={COLORS.quietText} strokeWidth={1.5} />
              </View>
              {!first && placeholder ? <Text style={styles.placeholder}>{placeholder}</Text> : null}
            </RequestPhotoPermission>
          ) : null}
        </View>
      )}
      {album}
    </View>
  );
}

type AddedImageProps = { image: PickedImage; onRemove: () => void };

const SingleImage = ({ image, onRemove, style }: AddedImageProps & { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.single, style]}>
    <CoverPicture uri={image.uri || image.localUri} fadesIn contentFit="contain" />
    <PressableDebounce accessibilityRole="button" onPress={onRemove} style={styles.removeBar}>
      <Trash2 size={rpx(30)} color={COLORS.text} />
      <Text style={styles.removeText}>删除</Text>
    </PressableDebounce>
  </View>
);

const ImageTile = ({ image, number, onRemove }: AddedImageProps & { number: number }) => (
  <View>
    <CoverPicture uri={image.uri || image.localUri} fadesIn style={styles.tile} />
    <RemoveButton label={`删除第${number}张图片`} onPress={onRemove} />
  </View>
);

const MIN_HEIGHT = rpx(318);

const styles = StyleSheet.create({
  input: { borderRadius: rpx(RADII.panel), overflow: 'hidden', backgroundColor: COLORS.panel },
  tiles: {
    minHeight: MIN_HEIGHT,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'flex-start',
    gap: rpx(14),
    padding: rpx(22),
  },
  empty: { flexWrap: 'nowrap', alignItems: 'stretch', padding: 0 },
  tile: { width: rpx(148), height: rpx(148), borderRadius: rpx(RADII.tile), backgroundColor: COLORS.raised },
  addIcon: {
    width: rpx(154),
    height: rpx(154),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  emptyField: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(20), padding: rpx(22) },
  placeholder: {
    color: COLORS.quietText,
    fontSize: rpx(TEXT_SIZES.note),
    lineHeight: rpx(36),
    textAlign: 'center',
  },
  single: { height: MIN_HEIGHT },
  removeBar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: rpx(72),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(10),
    backgroundColor: COLORS.scrim,
  },
  removeText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small) },
});
