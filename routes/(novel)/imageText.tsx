export { ImageTextPage as default } from 'native-features/src/image-text/ImageTextPage';
