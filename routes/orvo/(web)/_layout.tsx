import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

/** Covered pages keep running, as they may be waiting for a result of the page in front. */
export default function OrvoWeb() {
  return (
    <HeaderlessStack
      animation={nativeStackAnimation}
      contentStyle={{ backgroundColor: '#100D15' }}
      freezeOnBlur={false}
    />
  );
}
