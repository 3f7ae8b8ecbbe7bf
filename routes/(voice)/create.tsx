export { VoiceCreateScreen as default } from 'native-features/src/voices/create/VoiceCreateScreen';
