import { useState } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Page } from '../components/Page';
import { rpx } from '../core/rpx';
import { useRouteParams } from '../core/useRouteParams';
import { handOver } from '../creation/handOver';
import { useVideoTaskStore } from '../creation/useVideoTaskStore';
import { PreviewVideo } from './PreviewVideo';

const SUBTITLE_REMOVAL = 8;
const TITLES: { [clipType: number]: string | undefined } = {
  2: '文案提取',
  3: '遮盖去字幕',
  [SUBTITLE_REMOVAL]: '无痕去字幕',
  9: '智能去水印',
};

/** The last look at the video before a tool without settings takes it. */
export function SingleVideoPreview({ pageBackgroundSource }: { pageBackgroundSource?: ImageSourcePropType }) {
  const { videoUrl, duration, faceImg, ...params } = useRouteParams<'clipType' | 'videoUrl' | 'duration' | 'faceImg'>();
  const clipType = Number(params.clipType) || SUBTITLE_REMOVAL;
  const title = TITLES[clipType] ?? '';
  // The picker has prepared it. A tool opened above this page may leave its own there meanwhile.
  const [task] = useState(() => useVideoTaskStore.getState().getVideoTask());

  return (
    <Page title={title} source={pageBackgroundSource}>
      <View style={styles.content}>
        <PreviewVideo
          videoUrl={videoUrl}
          duration={duration}
          faceImg={faceImg}
          clipType={clipType}
          submitText={`一键${title}`}
          needScrollToEnd
          onSucess={() => handOver(task)}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, paddingHorizontal: rpx(20) } });
