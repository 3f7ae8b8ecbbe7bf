import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function VideoGen() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
