export { BatchUploadResult as default } from 'native-features/src/batch-upload/BatchUploadResult';
