export { PhonePage as default } from 'native-features/src/account/PhonePage';
