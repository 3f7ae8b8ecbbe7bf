export { VideoGenConfigScreen as default } from 'native-features/src/presenter-videos/VideoGenConfigScreen';
