// Browsers keep the size anyway, and lists draw thousands of texts.
export { Text, Text as default } from 'react-native';
