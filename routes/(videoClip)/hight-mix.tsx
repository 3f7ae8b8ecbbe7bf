import { TASK_TYPES } from 'native-features/src/core/tools';
import { DramaCreationWorkbench } from 'native-features/src/high-mix-workbench/DramaCreationWorkbench';
import { useWorkbenchParams } from 'native-features/src/high-mix-workbench/useWorkbenchParams';

export default function HighMix() {
  return <DramaCreationWorkbench taskType={TASK_TYPES.HIGH_MIX} {...useWorkbenchParams()} />;
}
