export { AiTextRewritePrePage as default } from 'native-features/src/text-tools/TextToolPage';
