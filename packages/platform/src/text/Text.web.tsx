// Browsers keep the size anyway, and lists draw thousands of texts.
export { Text } from 'react-native';
