import { DramaShopHome } from 'native-features/src/product-videos/ProductVideoPage';
import { ManualDurationProvider } from 'native-features/src/video-models/manualDuration';

export default function DramaShopHomePage() {
  return (
    <ManualDurationProvider>
      <DramaShopHome />
    </ManualDurationProvider>
  );
}
