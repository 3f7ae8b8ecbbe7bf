export { LoginPage as default } from 'native-features/src/account/LoginPage';
