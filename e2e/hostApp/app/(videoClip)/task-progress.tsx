export { TaskProgressPage as default } from 'native-features';
