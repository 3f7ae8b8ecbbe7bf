export { SingleVideoPreview as default } from 'native-features/src/single-video-tools/SingleVideoPreview';
