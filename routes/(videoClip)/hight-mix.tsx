import { DramaCreationWorkbench } from 'native-features/src/high-mix-workbench/DramaCreationWorkbench';
import { useWorkbenchParams } from 'native-features/src/high-mix-workbench/useWorkbenchParams';

export default function HighMix() {
  return <DramaCreationWorkbench taskType={10} {...useWorkbenchParams(1)} />;
}
