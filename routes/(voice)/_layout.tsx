import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function Voice() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
