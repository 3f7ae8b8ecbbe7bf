export { Settings as default } from 'native-features/src/mine/Settings';
