import type { ComponentProps } from 'react';
import type { AiComicImportInput } from './aiComicApi';
import { loadComicInput } from './comicState';
import { ImportStep } from './import/ImportStep';
import { QueryView } from './QueryView';
import { usePolledQuery } from './usePolledQuery';

type ImportStageProps = Omit<ComponentProps<typeof ImportStep>, 'initial'> & {
  taskId: string;
  /** What the comic is made of. Absent: the service is asked. */
  sent?: AiComicImportInput;
};

/** The chapter and how it is drawn. A comic that was begun starts from what it is made of, never from nothing. */
export function ImportStage({ taskId, sent, ...step }: ImportStageProps) {
  const input = usePolledQuery({
    queryKey: ['comicInput', taskId],
    load: () => loadComicInput(taskId),
    known: taskId ? sent : null,
  });
  return (
    <QueryView followed={input} waitingText="正在加载任务进度...">
      {(known) => <ImportStep {...step} initial={known ?? undefined} />}
    </QueryView>
  );
}
