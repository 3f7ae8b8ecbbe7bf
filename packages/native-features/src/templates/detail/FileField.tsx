import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';
import { useFilePreview } from '../../tasks/useFilePreview';
import { useFileNames } from '../../transfer/fileNames';
import { FieldTitle } from './FieldTitle';
import { FILE_TILE_SIZE, FileTile } from './FileTile';
import {
  getAddress,
  getFileType,
  MAX_FILES,
  putFile,
  type TemplateFileField,
  type TemplateFormFile,
} from './templateForm';
import { templateRpx } from './templateRpx';

type FileFieldProps = {
  field: TemplateFileField;
  onChange: (files: TemplateFormFile[]) => void;
  onCover?: (isCovered: boolean) => void;
  hint?: string;
};

/** Pictures, videos or sounds: the template's own until the user puts theirs in their place. */
export function FileField({ field, onChange, onCover, hint }: FileFieldProps) {
  const { title, required, file_type, multiple = false, value: files } = field;
  const { preview, previewSheet } = useFilePreview(() => onCover?.(false));
  const nameOf = (place: number) => `${title}${place + 1}`;
  useFileNames(() => files.map((file, place) => ({ uri: getAddress(file), name: nameOf(place) })));
  // One file goes to a certain place. Without a place the user picks all files anew.
  const [album, setAlbum] = useState<{ isOpen: boolean; place?: number }>({ isOpen: false });
  const gate = {
    permission: file_type === 'audio' ? 'audioRead' : 'videoRead',
    showAuthorizationPrompt: true,
  } as const;

  function openAlbum(place?: number) {
    setAlbum({ isOpen: true, place });
    onCover?.(true);
  }
  function open(file: TemplateFormFile) {
    onCover?.(true);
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
            {...gate}
            accessibilityLabel={`添加${title}`}
            style={[styles.add, files.length === 0 && styles.wide]}
            onPress={() => openAlbum(multiple ? undefined : 0)}
          >
            <Plus size={templateRpx(44)} color={COLORS.text} />
            <Text style={styles.addText}>添加</Text>
            {hint && files.length === 0 ? <Text style={styles.addText}>{hint}</Text> : null}
          </RequestPhotoPermission>
        ) : null}
        {files.map((file, place) => (
          <FileTile
            key={file.id}
            file={file}
            kind={getFileType(file_type, file)}
            name={nameOf(place)}
            place={multiple ? place + 1 : undefined}
            gate={gate}
            onPreview={() => open(file)}
            onRemove={() => onChange(files.filter(({ id }) => id !== file.id))}
            onReplace={() => openAlbum(place)}
          />
        ))}
      </ScrollView>
      <ImageOrAudioRollModal<TemplateFormFile>
        mode={album.place === undefined ? 'multiple' : 'single'}
        fileType={file_type}
        maxCount={MAX_FILES}
        selectedFiles={files}
        showImageRoll={album.isOpen}
        setShowImageRoll={(isOpen) => {
          setAlbum({ ...album, isOpen });
          onCover?.(isOpen);
        }}
        onImagesSelected={onChange}
        onImageSelected={(file) => onChange(putFile(files, album.place ?? files.length, file))}
      />
      {previewSheet}
    </View>
  );
}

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
