export { AiDubPrePage as default } from 'native-features';
