export { BatchUploadResult as default } from 'native-features/src/batch-original/BatchUploadResult';
