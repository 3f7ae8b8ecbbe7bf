export { VideoGenConfigScreen as default } from 'native-features/src/narration-videos/VideoGenConfigScreen';
