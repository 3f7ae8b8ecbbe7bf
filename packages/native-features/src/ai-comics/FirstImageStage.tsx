import type { ComponentProps } from 'react';
import { type AiComicFirstImageDetail, getAiComicFirstImageDetailApi, isAiComicProcessing } from './aiComicApi';
import { FirstImageStep } from './first-image/FirstImageStep';
import { QueryView } from './QueryView';
import { usePolledQuery } from './usePolledQuery';

type FirstImageStageProps = Omit<ComponentProps<typeof FirstImageStep>, 'detail'> & { taskId: string };

const isInWork = ({ chapter_parse_status, first_image }: AiComicFirstImageDetail) =>
  isAiComicProcessing(chapter_parse_status) || isAiComicProcessing(first_image?.status);

/** The first picture shows what the comic will look like, before all the others are drawn. */
export function FirstImageStage({ taskId, ...step }: FirstImageStageProps) {
  const detail = usePolledQuery({
    queryKey: ['comicFirstImage', taskId],
    load: async () => (await getAiComicFirstImageDetailApi(taskId)).data,
    isInWork,
  });
  return (
    <QueryView followed={detail} waitingText="正在解析章节并生成首图...">
      {(known) => <FirstImageStep {...step} detail={known} />}
    </QueryView>
  );
}
