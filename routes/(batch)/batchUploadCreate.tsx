export { BatchUploadCreateScreen as default } from 'native-features/src/batch-original/BatchUploadCreateScreen';
