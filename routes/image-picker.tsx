export { ImagePickerPage as default } from 'native-features/src/page-bridge/ImagePickerPage';
