export { UploadComparisonScreen as default } from 'native-features/src/developer-tools/UploadComparisonScreen';
