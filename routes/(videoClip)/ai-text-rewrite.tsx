export { VideoClipAiTextRewritePage as default } from 'native-features/src/text-tools/results/RewritingResult';
