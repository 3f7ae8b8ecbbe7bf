import { HeaderlessStack } from '@/shell/HeaderlessStack';

export default function Batch() {
  return <HeaderlessStack />;
}
