export { ShopPreview as default } from 'native-features/src/product-videos/preview/ShopPreview';
