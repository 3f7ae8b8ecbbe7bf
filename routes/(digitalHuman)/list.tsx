export { DigitalHumanListScreen as default } from 'native-features/src/digital-humans/DigitalHumanListScreen';
