export { ShopDetail as default } from 'native-features/src/product-videos/ShopDetail';
