export { ModalScreen as default } from '@/shell/developer/ModalScreen';
