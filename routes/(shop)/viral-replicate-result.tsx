export { ViralReplicateResultScreen as default } from 'native-features/src/product-videos/preview/ViralReplicateResultScreen';
