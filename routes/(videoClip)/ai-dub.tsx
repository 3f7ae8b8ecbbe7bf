export { AiDubPage as default } from 'native-features/src/text-tools/results/DubbingResult';
