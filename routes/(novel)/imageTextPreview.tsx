export { ImageTextPreview as default } from 'native-features/src/image-text/ImageTextPreview';
