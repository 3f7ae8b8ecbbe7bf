export { LoginPage as default } from 'native-features';
