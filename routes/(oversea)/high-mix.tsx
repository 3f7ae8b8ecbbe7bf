import { TASK_TYPES } from 'native-features/src/core/tools';
import { OVERSEAS_DRAMA } from 'native-features/src/high-mix-workbench/aiFeedMaterial';
import { DramaCreationWorkbench } from 'native-features/src/high-mix-workbench/DramaCreationWorkbench';
import { useWorkbenchParams } from 'native-features/src/high-mix-workbench/useWorkbenchParams';

export default function OverseasHighMix() {
  return <DramaCreationWorkbench taskType={TASK_TYPES.OVERSEAS_HIGH_MIX} {...useWorkbenchParams(OVERSEAS_DRAMA)} />;
}
