import { ShortDramaHome } from 'native-features/src/short-drama/ShortDramaHome';
import { ManualDurationProvider } from 'native-features/src/video-models/manualDuration';

export default function AIShortDramaPage() {
  return (
    <ManualDurationProvider>
      <ShortDramaHome />
    </ManualDurationProvider>
  );
}
