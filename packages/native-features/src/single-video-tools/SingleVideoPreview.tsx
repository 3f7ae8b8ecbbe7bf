/*
 * Shows the video named in the route parameters and, on submit, starts a batch upload with that
 * single video. The tool comes from the route as well and sets the page title, the button text and
 * the task type sent along.
 */
import { StyleSheet, View } from 'react-native';
import { Page } from '../components/Page';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { rpx } from '../core/theme/rpx';
import { getTool, TASK_TYPES } from '../core/tools';
import { startBatchUpload } from '../creation/handOff';
import { PreviewVideo } from './PreviewVideo';

/** 文案提取, 遮盖去字幕, 无痕去字幕 and 智能去水印: previews the video before the user submits it. */
export function SingleVideoPreview() {
  const { videoUrl, duration, faceImg, ...params } = useRouteParams<'clipType' | 'videoUrl' | 'duration' | 'faceImg'>();
  // Route parameters can be missing: `Number(undefined)` is NaN, which, like 0, falls back to
  // subtitle removal.
  const taskType = Number(params.clipType) || TASK_TYPES.SUBTITLE_REMOVAL;
  // An unknown tool gives an empty title, and the button then reads just 一键.
  const { name: title = '' } = getTool(taskType) ?? {};

  return (
    <Page title={title}>
      <View style={styles.content}>
        <PreviewVideo
          videoUrl={videoUrl}
          duration={duration}
          faceImg={faceImg}
          taskType={taskType}
          submitText={`一键${title}`}
          needScrollToEnd
          onSucess={() =>
            startBatchUpload({
              videoUrls: videoUrl ? [videoUrl] : [],
              params: { task_type: taskType },
              extra: JSON.stringify({ task_type: taskType, duration, faceImg }),
            })
          }
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, paddingTop: rpx(24), paddingHorizontal: rpx(20) } });
