import { DramaCreationWorkbench } from 'native-features/src/high-mix-workbench/DramaCreationWorkbench';
import { useWorkbenchParams } from 'native-features/src/high-mix-workbench/useWorkbenchParams';

export default function OriginalNarration() {
  return <DramaCreationWorkbench taskType={14} {...useWorkbenchParams(1)} />;
}
