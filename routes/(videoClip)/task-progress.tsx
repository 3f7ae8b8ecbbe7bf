export { TaskProgressPage as default } from 'native-features/src/tasks/progress/TaskProgressPage';
