import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function Copywriting() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
