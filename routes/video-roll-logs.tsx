export { VideoRollLogsScreen as default } from 'native-features/src/developer-tools/VideoRollLogsScreen';
