export { BatchUploadScreen as default } from 'native-features/src/batch-upload/BatchUploadScreen';
