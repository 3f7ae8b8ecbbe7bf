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

type CaseCompareSheetProps<Case> = { ref?: Ref<ExampleSheetHandle<Case>>; onTry: (example: Case) => void };

/** Shows a viral video next to its replica. */
export const CaseCompareSheet = <Case extends ReplicatedCase>({ ref, onTry }: CaseCompareSheetProps<Case>) => (
  <ExampleSheet ref={ref} actionText="做同款" onAction={onTry}>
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
