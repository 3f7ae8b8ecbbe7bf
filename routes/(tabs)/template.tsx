export { default } from 'native-features/src/templates/AiTemplateTabPage';
