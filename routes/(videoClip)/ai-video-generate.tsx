import { AIVideoGenerate } from 'native-features/src/video-generation/AIVideoGenerate';
import { ManualDurationProvider } from 'native-features/src/video-models/manualDuration';

export default function AIVideoGeneratePage() {
  return (
    <ManualDurationProvider>
      <AIVideoGenerate />
    </ManualDurationProvider>
  );
}
