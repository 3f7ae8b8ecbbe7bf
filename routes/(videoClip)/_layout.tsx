import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function VideoClip() {
  return <HeaderlessStack animation={nativeStackAnimation} />;
}
