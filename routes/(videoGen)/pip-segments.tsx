export { PipSegmentsScreen as default } from 'native-features/src/narration-videos/segments/PipSegmentsScreen';
