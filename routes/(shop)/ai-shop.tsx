import { AiShop } from 'native-features/src/product-videos/ProductVideoPage';
import { ManualDurationProvider } from 'native-features/src/video-models/manualDuration';

export default function AiShopPage() {
  return (
    <ManualDurationProvider>
      <AiShop />
    </ManualDurationProvider>
  );
}
