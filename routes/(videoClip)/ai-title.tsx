export { AiTitlePage as default } from 'native-features/src/text-tools/results/TitleResult';
