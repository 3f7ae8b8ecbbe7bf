export { AiAnimePage as default } from 'native-features/src/novel-tools/NovelToolPage';
