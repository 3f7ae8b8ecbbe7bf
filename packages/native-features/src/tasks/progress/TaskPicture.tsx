import { Picture } from 'platform/src/picture/Picture';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import failedPicture from '../../assets/images/tasks/failed.webp';
import makingPicture from '../../assets/images/tasks/making.webp';
import { ProgressRing } from '../../components/ProgressRing';
import { TaskStatus, type TaskStep } from '../../core/api/taskRecords';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type TaskPictureProps = { steps: TaskStep[]; hasFailed: boolean; source?: ImageSourcePropType };

/** The work in the making, inside a ring that closes with every finished step. */
export function TaskPicture({ steps, hasFailed, source }: TaskPictureProps) {
  const done = steps.filter(({ step_status }) => step_status === TaskStatus.SUCCESS).length;
  return (
    <ProgressRing
      share={steps.length > 0 ? done / steps.length : undefined}
      color={hasFailed ? COLORS.danger : undefined}
    >
      <Picture source={source ?? (hasFailed ? failedPicture : makingPicture)} style={styles.picture} />
    </ProgressRing>
  );
}

const styles = StyleSheet.create({ picture: { width: rpx(128), height: rpx(128) } });
