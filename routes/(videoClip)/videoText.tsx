export { VideoTextPage as default } from 'native-features/src/text-tools/results/ExtractionResult';
