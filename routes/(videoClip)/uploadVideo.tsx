import { StatusBar } from 'expo-status-bar';
import { UploadVideoPage } from 'native-features/src/single-video-tools/UploadVideoPage';

export default function UploadVideo() {
  return (
    <>
      <StatusBar style="light" />
      <UploadVideoPage enablePackagingV2 useLegacyPackagingUploadStyle />
    </>
  );
}
