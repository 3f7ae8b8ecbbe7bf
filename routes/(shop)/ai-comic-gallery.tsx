export { ComicGalleryPage as default } from 'native-features/src/ai-comics/gallery/ComicGalleryPage';
