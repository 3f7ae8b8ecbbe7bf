import { StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { Text } from '../../components/Text';
import type { TaskWithSteps } from '../../core/api/taskRecords';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { getTool } from '../../core/tools';
import { VideoThumbnailImage } from '../../media/VideoThumbnailImage';
import { hasVideoExtension } from '../../transfer/mp4File';
import { normalizeTaskProgress } from '../taskSteps';
import { PROGRESS_ITEM_HEIGHT, ProgressItem } from './ProgressItem';
import { PanelShape } from './taskIcons';

const WIDTH = 670;
const TOP = 28;
const COVER_SIZE = 124;
const STEPS_TOP = TOP + COVER_SIZE + 40;

type StepPanelProps = {
  taskInfo: TaskWithSteps;
  /** An image, or a video of which a thumbnail is shown. */
  faceImgUrl?: string;
  onShowError: () => void;
};

/** The cover of a task with its steps below. */
export function StepPanel({ taskInfo: { task, step_list }, faceImgUrl, onShowError }: StepPanelProps) {
  const { stepList, currentDisplayIndex } = normalizeTaskProgress(step_list, task.current_step ?? 0);
  const height = STEPS_TOP + stepList.length * PROGRESS_ITEM_HEIGHT;
  return (
    <View style={styles.panel}>
      <PanelShape naturalHeight={height} width={rpx(WIDTH)} height={rpx(height)} style={styles.shape} />
      <View style={styles.header}>
        {faceImgUrl && hasVideoExtension(faceImgUrl) ? (
          <VideoThumbnailImage isVideo uri={faceImgUrl} contentFit="cover" style={styles.cover} />
        ) : (
          <CoverPicture uri={faceImgUrl} width={rpx(COVER_SIZE)} fadesIn style={styles.cover} />
        )}
        <Text numberOfLines={1} style={styles.name}>
          {task.name || getTool(task.task_type)?.name}
        </Text>
      </View>
      {stepList.map(({ step_id, ...step }) => (
        <ProgressItem
          key={step_id}
          {...step}
          currentProcessIndex={currentDisplayIndex}
          totalStep={stepList.length}
          showErrorModal={onShowError}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { width: rpx(WIDTH), paddingLeft: rpx(48), paddingRight: rpx(36) },
  shape: { position: 'absolute', left: 0, top: 0 },
  header: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    height: rpx(STEPS_TOP),
    paddingBottom: rpx(40),
    gap: rpx(24),
  },
  cover: {
    width: rpx(COVER_SIZE),
    height: rpx(COVER_SIZE),
    marginLeft: rpx(-20),
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  name: { flex: 1, marginBottom: rpx(16), color: '#F4F4F4', fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42) },
});
