import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function Shop() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
