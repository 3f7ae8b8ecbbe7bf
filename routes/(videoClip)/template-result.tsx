export { TemplateResultScreen as default } from 'native-features/src/templates/detail/TemplateResultScreen';
