export { VoiceListScreen as default } from 'native-features/src/voices/VoiceListScreen';
