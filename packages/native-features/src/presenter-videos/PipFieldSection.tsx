import Images from 'lucide-react-native/icons/images';
import { StyleSheet } from 'react-native';
import { handleNavigateWithLogin } from '../account/loginGate';
import { FieldWrapper } from '../components/FieldWrapper';
import { PressableDebounce } from '../components/PressableDebounce';
import { getVideoGenConfig } from '../components/pageConfig';
import { Switch } from '../components/Switch';
import { Text } from '../components/Text';
import { Warning } from '../components/Warning';
import { openPage } from '../core/navigation/openPage';
import { getServiceMessage } from '../core/requests/errors';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import type { VideoGenField } from './presenterApi';
import { isOn } from './presenterFields';
import type { StoryboardState } from './useStoryboard';
import { useVideoGenStore } from './useVideoGenStore';

type PipFieldSectionProps = { field: VideoGenField; storyboard: StoryboardState };

/** Covers the digital human with the user's own videos, one for each segment of the storyboard. */
export function PipFieldSection({ field, storyboard }: PipFieldSectionProps) {
  const isPipOn = useVideoGenStore(({ formData }) => isOn(field, formData));
  if (!field.is_show) return null;

  const setPipOn = (next: boolean) => useVideoGenStore.getState().updateFormField(field.field, next);
  /** For actions that create the storyboard, which requires a text and a login. */
  function checkAndRun(action: () => void) {
    if (useVideoGenStore.getState().copywritingText.trim()) handleNavigateWithLogin(action);
    else showToast('请先配置口播文案');
  }
  const serviceMessage = storyboard.status === 'failed' ? getServiceMessage(storyboard.error) : undefined;
  const { pipSwitchOnColor: on, pipSwitchOffColor: off, switchScale: scale } = getVideoGenConfig();
  return (
    <FieldWrapper
      title={field.description}
      tips={field.tips}
      required={field.required}
      headerRight={
        <Switch
          accessibilityLabel={field.description}
          value={isPipOn}
          trackColors={{ on, off }}
          style={{ transform: [{ scale }] }}
          onPress={() => (isPipOn ? setPipOn(false) : checkAndRun(() => setPipOn(true)))}
        />
      }
    >
      {isPipOn ? <SegmentsButton status={storyboard.status} onRetry={() => checkAndRun(storyboard.retry)} /> : null}
      {serviceMessage ? <Warning text={serviceMessage} /> : null}
    </FieldWrapper>
  );
}

const openSegments = () => openPage({ pathname: '/(videoGen)/pip-segments' });

function SegmentsButton({ status, onRetry }: { status: StoryboardState['status']; onRetry: () => void }) {
  const isReady = status === 'ready';
  const isRunning = status === 'running';
  const color = isRunning ? COLORS.dimText : COLORS.text;
  return (
    <PressableDebounce
      accessibilityRole="button"
      disabled={isRunning}
      style={[styles.button, isRunning && styles.running]}
      onPress={isReady ? openSegments : onRetry}
    >
      <Images size={rpx(32)} color={color} />
      <Text style={[styles.text, { color }]}>
        {isReady ? '配置画中画分镜' : isRunning ? '分镜生成中……' : '请先生成分镜'}
      </Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  button: {
    height: rpx(80),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(12),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  running: { backgroundColor: COLORS.panel },
  text: { fontSize: rpx(TEXT_SIZES.body) },
});
