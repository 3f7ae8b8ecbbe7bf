export { PipSegmentsScreen as default } from 'native-features/src/presenter-videos/segments/PipSegmentsScreen';
