import { StyleSheet, View } from 'react-native';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { CoverPicture } from './CoverPicture';

/** Pictures that a video is made of, small and in rows. A missing one leaves its place empty. */
export const Thumbnails = ({ pictures }: { pictures: readonly (string | undefined)[] }) => (
  <View style={styles.row}>
    {pictures.map((address = '', place) => (
      <CoverPicture
        // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may be there twice
        key={place}
        address={address}
        width={SIZE}
        fadesIn
        accessibilityLabel={`参考图 ${place + 1}`}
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
