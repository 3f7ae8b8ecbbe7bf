export { VideoResultPage as default } from 'native-features/src/tasks/result/VideoResultPage';
