export { EditScreen as default } from 'native-features/src/presenter-videos/copywriting/EditScreen';
