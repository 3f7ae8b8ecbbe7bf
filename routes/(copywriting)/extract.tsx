export { ExtractScreen as default } from 'native-features/src/narration-videos/copywriting/ExtractScreen';
