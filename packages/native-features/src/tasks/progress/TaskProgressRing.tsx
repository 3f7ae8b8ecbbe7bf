import { Picture } from 'platform/src/picture/Picture';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import failedImage from '../../assets/images/tasks/failed.webp';
import runningImage from '../../assets/images/tasks/making.webp';
import { ProgressRing } from '../../components/ProgressRing';
import { TaskStatus, type TaskStep } from '../../core/api/taskRecords';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type TaskProgressRingProps = { steps: TaskStep[]; hasFailed: boolean; source?: ImageSourcePropType };

/** An image inside a ring that fills with each finished step. */
export function TaskProgressRing({ steps, hasFailed, source }: TaskProgressRingProps) {
  const finishedCount = steps.filter(({ step_status }) => step_status === TaskStatus.SUCCESS).length;
  return (
    <ProgressRing
      progress={steps.length > 0 ? finishedCount / steps.length : undefined}
      color={hasFailed ? COLORS.danger : undefined}
    >
      <Picture source={source ?? (hasFailed ? failedImage : runningImage)} style={styles.image} />
    </ProgressRing>
  );
}

const styles = StyleSheet.create({ image: { width: rpx(128), height: rpx(128) } });
