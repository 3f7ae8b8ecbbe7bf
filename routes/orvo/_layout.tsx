import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

export default function OrvoLayout() {
  return <HeaderlessStack animation={nativeStackAnimation} contentStyle={{ backgroundColor: '#100D15' }} />;
}
