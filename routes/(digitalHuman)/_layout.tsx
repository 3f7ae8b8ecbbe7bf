import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function DigitalHuman() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
