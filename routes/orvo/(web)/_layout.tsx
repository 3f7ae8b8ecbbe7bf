import { HeaderlessStack, nativeStackAnimation } from '@/shell/HeaderlessStack';

/** Pages below the one in front keep running: they may be waiting for its answer. */
export default function Pages() {
  return (
    <HeaderlessStack
      animation={nativeStackAnimation}
      contentStyle={{ backgroundColor: '#100D15' }}
      freezeOnBlur={false}
    />
  );
}
