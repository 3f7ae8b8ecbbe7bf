import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet } from 'react-native';
import importPicture from '../assets/images/batch-upload/import_video.webp';
import { LinearButton } from '../components/LinearButton';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';

const UP_TO_HALF_AN_HOUR = '请上传30分钟以内视频';

type AlbumEntranceProps = {
  onPress: () => void;
  hints?: readonly string[];
  /** What the tool can't do without. */
  warnings?: readonly string[];
};

/** The middle of an import card: opens the album. */
export const AlbumEntrance = ({ onPress, hints = [UP_TO_HALF_AN_HOUR], warnings = [] }: AlbumEntranceProps) => (
  <RequestPhotoPermission
    permission="videoRead"
    showAuthorizationPrompt
    accessibilityLabel="导入原视频"
    style={styles.entrance}
    onPress={onPress}
  >
    <Picture source={importPicture} style={styles.picture} />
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

/** Does the same at the foot of the page. */
export const AlbumButton = ({ onPress, width }: { onPress: () => void; width: number }) => (
  <RequestPhotoPermission permission="videoRead" showAuthorizationPrompt style={styles.button} onPress={onPress}>
    <LinearButton text="本地上传" width={width} pressable={false} />
  </RequestPhotoPermission>
);

const styles = StyleSheet.create({
  entrance: { minHeight: rpx(420), alignItems: 'center', justifyContent: 'center', gap: rpx(12) },
  picture: { width: rpx(200), height: rpx(168), marginBottom: rpx(16) },
  title: { fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(48), fontWeight: 'bold', color: COLORS.text },
  hint: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), color: COLORS.quietText },
  warning: { color: COLORS.danger },
  button: { alignSelf: 'center', paddingVertical: rpx(20) },
});
