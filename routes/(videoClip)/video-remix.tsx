import { StatusBar } from 'expo-status-bar';
import { VideoRemixPre } from 'native-features/src/single-video-tools/VideoRemixPre';

export default function VideoRemix() {
  return (
    <>
      <StatusBar style="light" />
      <VideoRemixPre enablePackagingV2 />
    </>
  );
}
