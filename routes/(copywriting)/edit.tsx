export { EditScreen as default } from 'native-features/src/narration-videos/copywriting/EditScreen';
