export { VideoClipAiTextRewritePrePage as default } from 'native-features/src/text-tools/TextToolPage';
