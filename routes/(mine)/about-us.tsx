export { AboutUs as default } from 'native-features/src/mine/AboutUs';
