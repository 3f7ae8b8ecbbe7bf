import { StyleSheet } from 'react-native';
import { Text } from '../../components/Text';
import { ACCENTS, COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { getAccentColor } from '../../creation-settings/accentColor';
import { AlbumImportArea } from '../AlbumImportArea';
import { ImportCard, type ImportMode } from '../ImportCard';
import { VideoLinkInput } from '../VideoLinkInput';

type PackagingUploadProps = {
  /** Looks like the import cards of the other tools. */
  useLegacyUploadStyle?: boolean;
  inputMode: ImportMode;
  onInputModeChange: (mode: ImportMode) => void;
  onUpload: () => void;
  link: string;
  setLink: (text: string) => void;
};

/** The import card, with a tab for the album and one for links. */
export function PackagingUpload({
  useLegacyUploadStyle = false,
  inputMode,
  onInputModeChange,
  onUpload,
  link,
  setLink,
}: PackagingUploadProps) {
  const accentColor = useLegacyUploadStyle ? getAccentColor(ACCENTS.video) : COLORS.accent;
  return (
    <ImportCard mode={inputMode} onModeChange={onInputModeChange} accentColor={accentColor}>
      {inputMode === 'local' ? (
        <AlbumImportArea onPress={onUpload} />
      ) : (
        <>
          {useLegacyUploadStyle ? null : <Text style={styles.label}>视频链接</Text>}
          <VideoLinkInput
            link={link}
            setLink={setLink}
            isLarge={useLegacyUploadStyle}
            tutorialTitle={useLegacyUploadStyle ? '【教程】' : undefined}
          />
        </>
      )}
    </ImportCard>
  );
}

const styles = StyleSheet.create({
  label: {
    marginBottom: rpx(16),
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(40),
    fontWeight: 'bold',
    color: COLORS.text,
  },
});
