export { AiNarrateRewritePage as default } from 'native-features/src/text-tools/results/NarrationResult';
