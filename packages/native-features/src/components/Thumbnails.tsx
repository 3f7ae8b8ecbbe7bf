import { StyleSheet, View } from 'react-native';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { CoverPicture } from './CoverPicture';

/** The reference images of a video. An undefined one shows a placeholder. */
export const Thumbnails = ({ pictures }: { pictures: readonly (string | undefined)[] }) => (
  <View style={styles.row}>
    {pictures.map((url = '', index) => (
      <CoverPicture
        // biome-ignore lint/suspicious/noArrayIndexKey: the same image may appear twice
        key={index}
        uri={url}
        width={SIZE}
        fadesIn
        accessibilityLabel={`参考图 ${index + 1}`}
        style={styles.picture}
      />
    ))}
  </View>
);

const SIZE = rpx(100);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  picture: { width: SIZE, height: SIZE, borderRadius: rpx(RADII.tile), backgroundColor: COLORS.raised },
});
