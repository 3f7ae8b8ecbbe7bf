import { prefetchPages } from 'platform/src/prefetch/prefetch';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '../../components/LoadFailed';
import { Page } from '../../components/Page';
import { PressableDebounce } from '../../components/PressableDebounce';
import { getTaskProgressConfig } from '../../components/pageConfig';
import { Text } from '../../components/Text';
import { TaskStatus } from '../../core/api/taskRecords';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { getTool, VIDEO_RESULT_PAGE } from '../../core/tools';
import { findInputImage } from '../taskInput';
import { TaskProgressView } from './TaskProgressView';
import { useTaskProgress } from './useTaskProgress';

type Params = Partial<Record<'taskId' | 'clipType' | 'from' | 'faceImg' | 'title', string>>;

export function TaskProgressPage() {
  const params: Params = useRouteParams();
  return (
    <Page header={getTaskProgressConfig().renderHeader(params.title || '任务进度')}>
      <View style={styles.content}>
        <TaskProgress {...params} />
      </View>
    </Page>
  );
}

function TaskProgress({ taskId = '', clipType, from, faceImg, title }: Params) {
  const { taskInfo, hasFailed, error, reload, cover, retry } = useTaskProgress({
    taskId,
    taskType: Number(clipType),
    title,
  });
  const { task_type = clipType, task_status } = taskInfo?.task ?? {};
  useEffect(() => {
    const { page, result = VIDEO_RESULT_PAGE } = getTool(task_type) ?? {};
    prefetchPages(page && task_status === TaskStatus.FAILED ? page : result);
  }, [task_type, task_status]);
  if (!taskInfo) return hasFailed ? <LoadFailed error={error} title="获取任务信息失败" onRetry={reload} /> : null;
  return (
    <>
      {hasFailed ? (
        <PressableDebounce accessibilityRole="button" onPress={reload}>
          <Text style={styles.failed}>获取任务信息失败，点击重试</Text>
        </PressableDebounce>
      ) : null}
      <TaskProgressView
        taskInfo={taskInfo}
        from={from}
        faceImgUrl={cover || faceImg || findInputImage(taskInfo.task)}
        onRetry={retry}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  failed: {
    paddingVertical: rpx(24),
    color: COLORS.accent,
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(40),
    textAlign: 'center',
  },
});
