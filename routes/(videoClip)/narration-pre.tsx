export { NarrationPrePage as default } from 'native-features/src/single-video-tools/narration/NarrationPrePage';
