import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function Oversea() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
