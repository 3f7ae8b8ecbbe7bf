import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function Novel() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
