import { StyleSheet, View } from 'react-native';
import { Warning } from '../components/Warning';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { VoicePreviewPlayer } from './create/VoicePreviewPlayer';
import { VoiceRecorder } from './create/VoiceRecorder';
import type { useSpeechRecorder } from './useSpeechRecorder';

/** Records speech, and plays the recording. */
export const SpeechInput = ({ recorder }: { recorder: ReturnType<typeof useSpeechRecorder> }) => (
  <>
    <VoiceRecorder
      {...recorder}
      onStart={recorder.startRecording}
      onStop={recorder.stopRecording}
      onReset={recorder.resetRecording}
    />
    {recorder.recordingUri ? (
      <View style={styles.panel}>
        <VoicePreviewPlayer uri={recorder.recordingUri} formattedDuration={recorder.formattedDuration} />
      </View>
    ) : null}
    {recorder.isTooShort ? <Warning text="录音时长不足5秒，请重新录制" /> : null}
  </>
);

const styles = StyleSheet.create({
  panel: { paddingHorizontal: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
});
