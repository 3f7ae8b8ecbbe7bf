import { ViralReplicateHome } from 'native-features/src/product-videos/ProductVideoPage';
import { ManualDurationProvider } from 'native-features/src/video-models/manualDuration';

export default function ViralReplicateHomePage() {
  return (
    <ManualDurationProvider>
      <ViralReplicateHome />
    </ManualDurationProvider>
  );
}
