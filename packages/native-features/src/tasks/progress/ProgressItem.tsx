import { Picture } from 'platform/src/picture/Picture';
import { RotatingView } from 'platform/src/rotatingView/RotatingView';
import { StyleSheet, View } from 'react-native';
import runningRing from '../../assets/images/tasks/running_ring.webp';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { TaskStatus, type TaskStep } from '../../core/api/taskRecords';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { DashedConnector, FailureMark, PointerArrow, SuccessTick } from './taskIcons';

const ROTATION_MS = 1000;

type ProgressItemProps = Pick<TaskStep, 'step_name' | 'status_desc' | 'step_status'> & {
  displayIndex: number;
  currentProcessIndex: number;
  totalStep: number;
  showErrorModal: () => void;
};

/** One step of a task. */
export function ProgressItem({
  step_name,
  status_desc,
  step_status,
  displayIndex,
  currentProcessIndex,
  totalStep,
  showErrorModal,
}: ProgressItemProps) {
  const isPending = displayIndex > currentProcessIndex;
  return (
    <View style={styles.row}>
      <View style={styles.numberColumn}>
        <View style={styles.circle}>
          <Text style={[styles.number, isPending && styles.dimmedNumber]}>{displayIndex}</Text>
        </View>
        {displayIndex === currentProcessIndex ? (
          <PointerArrow width={rpx(12)} height={rpx(17)} color="#D8D8D8" style={styles.pointer} />
        ) : null}
        {displayIndex === totalStep ? null : <DashedConnector width={rpx(2)} height={rpx(68)} color="#858585" />}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, isPending && styles.dimmedName]}>
          {step_name}
        </Text>
        <Text numberOfLines={2} style={[styles.status, step_status === TaskStatus.FAILED && styles.failed]}>
          {status_desc}
        </Text>
      </View>
      <View style={styles.icon}>
        <StatusIcon status={step_status} onFailurePress={showErrorModal} />
      </View>
    </View>
  );
}

function StatusIcon({ status, onFailurePress }: { status: number; onFailurePress: () => void }) {
  if (status === TaskStatus.SUCCESS) return <SuccessTick width={rpx(40)} height={rpx(40)} />;
  if (status === TaskStatus.RUNNING)
    return (
      <RotatingView duration={ROTATION_MS}>
        <Picture source={runningRing} style={styles.icon} />
      </RotatingView>
    );
  if (status !== TaskStatus.FAILED) return null;
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel="查看失败详情"
      hitSlop={rpx(20)}
      onPress={onFailurePress}
    >
      <FailureMark width={rpx(40)} height={rpx(40)} />
    </PressableDebounce>
  );
}

/** In design units: the circle, the connector and the gaps. */
export const PROGRESS_ITEM_HEIGHT = 120;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: rpx(PROGRESS_ITEM_HEIGHT), gap: rpx(24) },
  numberColumn: { width: rpx(44), alignItems: 'center', gap: rpx(4) },
  circle: {
    width: rpx(44),
    height: rpx(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#A0A0A0',
    borderRadius: rpx(RADII.pill),
  },
  number: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), fontWeight: 'bold' },
  dimmedNumber: { opacity: 0.3 },
  pointer: { position: 'absolute', left: rpx(-22), top: rpx(14) },
  texts: { flex: 1, gap: rpx(4) },
  name: { color: '#F4F4F4', fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44) },
  dimmedName: { opacity: 0.5 },
  status: { color: 'rgba(244, 244, 244, 0.54)', fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(32) },
  failed: { color: COLORS.danger },
  icon: { width: rpx(40), height: rpx(40) },
});
