import type { TaskDetail } from '../../core/api/taskRecords';
import { FoldedText } from './FoldedText';
import { ResultCard } from './ResultCard';
import { getGivenText } from './resultTexts';

/** The text that the result was made of. */
export function GivenText({ task }: { task: TaskDetail }) {
  const text = getGivenText(task);
  return text ? (
    <ResultCard title="原解说文案">
      <FoldedText text={text} />
    </ResultCard>
  ) : null;
}
