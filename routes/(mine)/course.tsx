export { CourseScreen as default } from 'native-features/src/mine/course/CourseScreen';
