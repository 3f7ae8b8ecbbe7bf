export { AiRollPrePage as default } from 'native-features/src/novel-tools/rolling-editor/RollingEditor';
