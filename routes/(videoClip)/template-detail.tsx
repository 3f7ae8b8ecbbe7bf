export { TemplateDetailScreen as default } from 'native-features/src/templates/detail/TemplateDetailScreen';
