import { getServiceMessage } from '../core/requests/errors';
import {
  type AiComicCharacter,
  type AiComicCharacterDetail,
  extractAiComicCharacterApi,
  getAiComicCharacterDetailApi,
  getThreeViewStatus,
  isAiComicProcessing,
  retryAiComicCharacterApi,
} from './aiComicApi';
import { CharacterStep } from './characters/CharacterStep';
import { QueryView } from './QueryView';
import { usePolledQuery } from './usePolledQuery';
import { useRedraw } from './useRedraw';

type CharacterStageProps = {
  taskId: string;
  isBusy: boolean;
  lookAgain?: () => void;
  onExtractAgain: () => void;
  onConfirm: (characters: AiComicCharacter[]) => void;
};

const isInWork = ({ extraction_status, characters }: AiComicCharacterDetail) =>
  isAiComicProcessing(extraction_status) ||
  characters.some((character) => isAiComicProcessing(getThreeViewStatus(character)));

/** The character as the chapter has it, or why there is none. */
async function extract(task_id: string, character_name: string, wishes: string) {
  try {
    const request = { task_id, character_name, supplement_text: wishes || undefined };
    const { character, error_message } = (await extractAiComicCharacterApi(request)).data;
    return character ?? (error_message || '未在小说原文中找到该人物，请检查名称');
  } catch (error) {
    return getServiceMessage(error) ?? '网络错误，请稍后再试';
  }
}

/** Changes with every drawing. A signature in the address may change without one. */
const getDrawing = ({ three_view_url, three_view_status, three_view_retry_status }: AiComicCharacter) =>
  [three_view_url.split('?')[0], three_view_status, three_view_retry_status].join();

/** Whether the service has begun to draw the character since. */
const isDrawnAnew = (now?: AiComicCharacter, before?: AiComicCharacter) =>
  now !== undefined &&
  (!before || isAiComicProcessing(getThreeViewStatus(now)) || getDrawing(now) !== getDrawing(before));

/** The characters are corrected until the user confirms them. */
export function CharacterStage({ taskId, isBusy, lookAgain, onExtractAgain, onConfirm }: CharacterStageProps) {
  const detail = usePolledQuery({
    queryKey: ['comicCharacters', taskId],
    load: async () => (await getAiComicCharacterDetailApi(taskId)).data,
    isInWork,
  });
  const { redraw, submitting, lookAgain: lookForDrawing } = useRedraw(taskId);
  const isSubmitting = submitting.length > 0;

  function draw(character: AiComicCharacter) {
    const { name, identity, appearance, clothing, personality, supplement_text } = character;
    const find = (known?: AiComicCharacterDetail) => known?.characters.find((other) => other.name === name);
    const before = find(detail.data);
    return redraw({
      image: name,
      form: [identity, appearance, clothing, personality, supplement_text],
      send: () => retryAiComicCharacterApi(taskId, character),
      async hasBegun() {
        const { data, error } = await detail.retry();
        if (error) throw error;
        return isDrawnAnew(find(data), before);
      },
      failure: '角色三视图生成失败',
    });
  }
  return (
    <QueryView followed={detail} waitingText="正在分析小说人物...">
      {(known) => (
        <CharacterStep
          detail={known}
          isBusy={isBusy || isSubmitting || lookForDrawing !== undefined}
          lookAgain={lookAgain ?? (isSubmitting ? undefined : lookForDrawing)}
          onExtract={(name, wishes) => extract(taskId, name, wishes)}
          onDraw={draw}
          onExtractAgain={onExtractAgain}
          onConfirm={() => onConfirm(known.characters)}
        />
      )}
    </QueryView>
  );
}
