export { AiStoryPage as default } from 'native-features/src/ai-story/AiStoryPage';
