import { HeaderlessStack } from '@/shell/HeaderlessStack';

export default function Login() {
  return <HeaderlessStack />;
}
