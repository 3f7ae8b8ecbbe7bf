export { Text } from 'platform/src/text/Text';
