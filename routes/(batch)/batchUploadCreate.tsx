export { BatchUploadCreateScreen as default } from 'native-features/src/batch-upload/BatchUploadCreateScreen';
