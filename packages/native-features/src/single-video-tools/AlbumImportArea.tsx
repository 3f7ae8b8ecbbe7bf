import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet } from 'react-native';
import importImage from '../assets/images/batch-upload/import_video.webp';
import { LinearButton } from '../components/LinearButton';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';

const DEFAULT_HINT = '请上传30分钟以内视频';

type AlbumImportAreaProps = {
  onPress: () => void;
  hints?: readonly string[];
  /** Hints in red. */
  warnings?: readonly string[];
};

/** The content of an `ImportCard` that opens the album. */
export const AlbumImportArea = ({ onPress, hints = [DEFAULT_HINT], warnings = [] }: AlbumImportAreaProps) => (
  <RequestPhotoPermission
    permission="videoRead"
    showAuthorizationPrompt
    accessibilityLabel="导入原视频"
    style={styles.area}
    onPress={onPress}
  >
    <Picture source={importImage} style={styles.image} />
    <Text style={styles.title}>导入原视频</Text>
    {hints.map((hint) => (
      <Text key={hint} style={styles.hint}>
        {hint}
      </Text>
    ))}
    {warnings.map((warning) => (
      <Text key={warning} style={[styles.hint, styles.warning]}>
        {warning}
      </Text>
    ))}
  </RequestPhotoPermission>
);

/** Opens the album from the bottom of the page. */
export const AlbumButton = ({ onPress, width }: { onPress: () => void; width: number }) => (
  <RequestPhotoPermission permission="videoRead" showAuthorizationPrompt style={styles.button} onPress={onPress}>
    <LinearButton text="本地上传" width={width} pressable={false} />
  </RequestPhotoPermission>
);

const styles = StyleSheet.create({
  area: { minHeight: rpx(420), alignItems: 'center', justifyContent: 'center', gap: rpx(12) },
  image: { width: rpx(200), height: rpx(168), marginBottom: rpx(16) },
  title: { fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(48), fontWeight: 'bold', color: COLORS.text },
  hint: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), color: COLORS.quietText },
  warning: { color: COLORS.danger },
  button: { alignSelf: 'center', paddingVertical: rpx(20) },
});
