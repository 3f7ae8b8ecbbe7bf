export { AiComicPage as default } from 'native-features/src/ai-comics/AiComicPage';
