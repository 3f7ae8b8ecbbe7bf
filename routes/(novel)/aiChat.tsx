export { AiChatPage as default } from 'native-features/src/novel-tools/NovelToolPage';
