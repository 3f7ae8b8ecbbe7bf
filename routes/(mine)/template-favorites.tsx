export { TemplateFavoritesPage as default } from 'native-features/src/templates/TemplateFavoritesPage';
