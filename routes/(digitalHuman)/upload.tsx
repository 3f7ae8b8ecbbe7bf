export { DigitalHumanUploadScreen as default } from 'native-features/src/digital-humans/DigitalHumanUploadScreen';
