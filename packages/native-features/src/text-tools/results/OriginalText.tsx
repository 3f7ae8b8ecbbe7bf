import type { TaskDetail } from '../../core/api/taskRecords';
import { CollapsibleText } from './CollapsibleText';
import { getInputText } from './getInputText';
import { ResultCard } from './ResultCard';

export function OriginalText({ task }: { task: TaskDetail }) {
  const text = getInputText(task);
  return text ? (
    <ResultCard title="原解说文案">
      <CollapsibleText text={text} />
    </ResultCard>
  ) : null;
}
