export { AiTextRewritePage as default } from 'native-features/src/text-tools/results/RewritingResult';
