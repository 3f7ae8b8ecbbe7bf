export { ImagePickerPage as default } from 'native-features/src/media/ImagePickerPage';
