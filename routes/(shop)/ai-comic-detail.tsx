export { ComicDetail as default } from 'native-features/src/ai-comics/gallery/ComicDetail';
