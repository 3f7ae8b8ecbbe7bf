import type { ComponentProps } from 'react';
import type { AiComicImportInput } from './aiComicApi';
import { loadComicInput } from './comicState';
import { ImportStep } from './import/ImportStep';
import { QueryView } from './QueryView';
import { usePolledQuery } from './usePolledQuery';

type ImportStageProps = Omit<ComponentProps<typeof ImportStep>, 'initial'> & {
  taskId: string;
  /** The comic's input. Loaded from the service if undefined. */
  submittedInput?: AiComicImportInput;
};

/** Loads the input of an existing comic, and shows the form with it. */
export function ImportStage({ taskId, submittedInput, ...step }: ImportStageProps) {
  const input = usePolledQuery({
    queryKey: ['comicInput', taskId],
    load: () => loadComicInput(taskId),
    localData: taskId ? submittedInput : null,
  });
  return (
    <QueryView query={input} waitingText="正在加载任务进度...">
      {(data) => <ImportStep {...step} initial={data ?? undefined} />}
    </QueryView>
  );
}
