import { DramaCreationWorkbench } from 'native-features/src/high-mix-workbench/DramaCreationWorkbench';
import { useWorkbenchParams } from 'native-features/src/high-mix-workbench/useWorkbenchParams';

export default function OverseasHighMix() {
  return <DramaCreationWorkbench taskType={22} {...useWorkbenchParams(2)} />;
}
