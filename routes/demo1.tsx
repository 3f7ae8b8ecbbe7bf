export { DemoScreen as default } from '@/shell/developer/DemoScreen';
