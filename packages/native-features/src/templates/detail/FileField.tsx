/*
 * Lets the user fill a form field with files, shown as a horizontal strip of tiles. The files
 * belong to the parent: adding, replacing and removing each build a new list and pass it to
 * onChange. The only state here is whether the album is open and which position it fills. Opening
 * or closing the album or a preview is also passed on through onCoveredChange, so the page can
 * react while it is covered.
 */
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { useFilePreview } from '../../tasks/useFilePreview';
import { useFileLabels } from '../../transfer/fileLabels';
import { FieldTitle } from './FieldTitle';
import { FILE_TILE_SIZE, FileTile } from './FileTile';
import { getFileType, getUri, MAX_FILES, putFile, type TemplateFileField, type TemplateFormFile } from './templateForm';
import { templateRpx } from './templateRpx';

type FileFieldProps = {
  field: TemplateFileField;
  /**
   * Receives the whole new list, not just the file that changed.
   */
  onChange: (files: TemplateFormFile[]) => void;
  onCoveredChange?: (isCovered: boolean) => void;
  hint?: string;
};

/** A field for images, videos or audio files. Starts with the template's own files. */
export function FileField({ field, onChange, onCoveredChange, hint }: FileFieldProps) {
  // Without multiple the limit is one file: the add button shows at 0 files and goes away at 1.
  // With multiple it stays until MAX_FILES is reached.
  const { title, required, file_type, multiple = false, value: files } = field;
  const { preview, previewSheet } = useFilePreview(() => onCoveredChange?.(false));
  // Index 0 gives the title followed by 1. Names follow the position, so after a removal the later
  // files move up by one.
  const getName = (index: number) => `${title}${index + 1}`;
  useFileLabels(() => files.map((file, index) => ({ uri: getUri(file), label: getName(index) })));
  // With an index the user adds or replaces one file. Without it they select all files again.
  const [album, setAlbum] = useState<{ isOpen: boolean; index?: number }>({ isOpen: false });
  // Shared by the add button and each tile's replace button, as both lead to the album. Images and
  // videos use the same permission. The const assertion keeps the literal type of permission,
  // which would otherwise widen to string.
  const permissionProps = {
    permission: file_type === 'audio' ? 'audioRead' : 'videoRead',
    showAuthorizationPrompt: true,
  } as const;

  // The index decides the album's mode. Replacing the third tile passes 2, so one file is picked
  // and put at position 2. A single field adds at 0. A multiple field adds without an index, and
  // the album then returns the complete selection, which replaces the old list.
  function openAlbum(index?: number) {
    setAlbum({ isOpen: true, index });
    onCoveredChange?.(true);
  }
  // Reports the cover before the preview starts, without waiting for it. The callback given to
  // useFilePreview takes the report back.
  function openPreview(file: TemplateFormFile) {
    onCoveredChange?.(true);
    void preview({ ...file, kind: getFileType(file_type, file) });
  }
  return (
    <View>
      <FieldTitle title={title} required={required} />
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        {files.length < (multiple ? MAX_FILES : 1) ? (
          <RequestPhotoPermission
            {...permissionProps}
            accessibilityLabel={`添加${title}`}
            style={[styles.add, files.length === 0 && styles.wide]}
            onPress={() => openAlbum(multiple ? undefined : 0)}
          >
            <Plus size={templateRpx(44)} color={COLORS.text} />
            <Text style={styles.addText}>添加</Text>
            {hint && files.length === 0 ? <Text style={styles.addText}>{hint}</Text> : null}
          </RequestPhotoPermission>
        ) : null}
        {files.map((file, index) => (
          <FileTile
            key={file.id}
            file={file}
            kind={getFileType(file_type, file)}
            name={getName(index)}
            number={multiple ? index + 1 : undefined}
            permissionProps={permissionProps}
            onPreview={() => openPreview(file)}
            onRemove={() => onChange(files.filter(({ id }) => id !== file.id))}
            onReplace={() => openAlbum(index)}
          />
        ))}
      </ScrollView>
      <ImageOrAudioRollModal<TemplateFormFile>
        mode={album.index === undefined ? 'multiple' : 'single'}
        fileType={file_type}
        maxCount={MAX_FILES}
        selectedFiles={files}
        showImageRoll={album.isOpen}
        setShowImageRoll={(isOpen) => {
          // Keeps the index when the album closes. Dropping it would switch the mode to 'multiple'
          // during closing, and a picked file could lose its position.
          setAlbum({ ...album, isOpen });
          onCoveredChange?.(isOpen);
        }}
        onImagesSelected={onChange}
        onImageSelected={(file) => onChange(putFile(files, album.index ?? files.length, file))}
      />
      {previewSheet}
    </View>
  );
}

/**
 * The strip grows to the full width, which gives the add button room to stretch while there are no
 * files.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 1, gap: templateRpx(18) },
  add: {
    width: FILE_TILE_SIZE,
    height: FILE_TILE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    gap: templateRpx(8),
    borderRadius: templateRpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  wide: { flexGrow: 1 },
  addText: { color: COLORS.quietText, fontSize: templateRpx(TEXT_SIZES.small), lineHeight: templateRpx(36) },
});
