export { NarrationPage as default } from 'native-features/src/single-video-tools/narration/NarrationPage';
