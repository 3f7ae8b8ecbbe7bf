// The browser build never scales fonts, and a component of our own would slow down lists with thousands of texts.
export { Text } from 'react-native';
