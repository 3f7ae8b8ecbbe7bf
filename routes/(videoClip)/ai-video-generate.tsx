import { ManualDurationProvider } from 'native-features/src/video-generation/manualDuration';
import { AIVideoGenerate } from 'native-features/src/video-generation/page/AIVideoGenerate';

export default function AIVideoGeneratePage() {
  return (
    <ManualDurationProvider>
      <AIVideoGenerate />
    </ManualDurationProvider>
  );
}
