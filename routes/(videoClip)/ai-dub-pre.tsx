export { AiDubPrePage as default } from 'native-features/src/text-tools/TextToolPage';
