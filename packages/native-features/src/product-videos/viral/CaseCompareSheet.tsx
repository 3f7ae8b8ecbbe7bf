import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { ExampleSheet, type ExampleSheetHandle } from '../../components/hotCases/ExampleSheet';
import { rpx } from '../../core/theme/rpx';
import { CompareVideoCell } from '../preview/CompareVideoCell';

type ReplicatedCase = {
  original_video_url: string;
  original_video_cover_url: string;
  replicate_video_url: string;
  replicate_video_cover_url: string;
};

type CaseCompareSheetProps<Case> = { ref?: Ref<ExampleSheetHandle<Case>>; onDoSame: (example: Case) => void };

/** A video that went viral beside the one that was made after it. */
export const CaseCompareSheet = <Case extends ReplicatedCase>({ ref, onDoSame }: CaseCompareSheetProps<Case>) => (
  <ExampleSheet ref={ref} actionText="做同款" onAction={onDoSame}>
    {(example) => (
      <View style={styles.videos}>
        <CompareVideoCell
          label="原视频"
          videoUri={example.original_video_url}
          coverUri={example.original_video_cover_url}
        />
        <CompareVideoCell
          label="复刻视频"
          videoUri={example.replicate_video_url}
          coverUri={example.replicate_video_cover_url}
        />
      </View>
    )}
  </ExampleSheet>
);

const styles = StyleSheet.create({
  videos: { flexDirection: 'row', justifyContent: 'center', gap: rpx(10), paddingTop: rpx(24) },
});
