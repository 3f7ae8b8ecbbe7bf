export { ExtractScreen as default } from 'native-features/src/presenter-videos/copywriting/ExtractScreen';
