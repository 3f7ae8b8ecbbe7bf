import { useNavigation } from 'expo-router';
import { useId, useState } from 'react';
import { useFormKey } from '../account/useInitialParams';
import { Page } from '../components/Page';
import { getLoadingConfig } from '../core/config';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { ProgressStatus } from '../creation-settings/ProgressStatus';
import { TaskProgressView } from '../tasks/progress/TaskProgressView';
import { ACCENT, isHostThemed } from './accent';
import type { AiComicConfig, AiComicImportInput } from './aiComicApi';
import { CharacterStage } from './CharacterStage';
import { getStepNames, WizardStep } from './comicState';
import { drawComic, drawFirstImage, drawFirstImageAgain, findCharacters } from './comicSubmissions';
import { FirstImageStage } from './FirstImageStage';
import { ComicGallery } from './gallery/ComicGallery';
import { ImportStage } from './ImportStage';
import { QueryView } from './QueryView';
import { type ComicOptions, useComic } from './useComic';
import type { OnAccepted } from './useSubmission';

/** AI漫画: turns a chapter of a novel into a comic, step by step. A comic that was begun goes on where it stands. */
export function AiComicPage() {
  const owner = useFormKey();
  return <ComicVisits key={owner} hasOpened={owner === 0} />;
}

/** What a visitor has handed in here last. */
type Handed = { taskId: string; input?: AiComicImportInput; count: number };

/** `hasOpened`: the page, and with it the comic that it names, is the visitor's own. */
function ComicVisits({ hasOpened }: { hasOpened: boolean }) {
  const params = useRouteParams<'taskId'>();
  const navigation = useNavigation<{ setParams: (params: { taskId: string }) => void }>();
  const [handed, setHanded] = useState<Handed>({ taskId: '', count: 0 });
  const { taskId = '' }: typeof params = hasOpened || handed.count > 0 ? params : {};
  const sent = handed.taskId === taskId ? handed.input : undefined;

  const follow: OnAccepted = (next, input = sent) => {
    // Whoever loads the page anew finds the comic again.
    navigation.setParams({ taskId: next });
    setHanded({ taskId: next, input, count: handed.count + 1 });
  };
  // The comic may also be open on a page below, which shows how it stood before.
  const visit = `${useId()} ${taskId} ${handed.count}`;
  return <Comic key={visit} visit={visit} taskId={taskId} sent={sent} onAccepted={follow} />;
}

function Comic(props: ComicOptions) {
  const { taskId, sent } = props;
  const comic = useComic(props);
  const { config, state, step } = comic;
  return (
    <Page title="AI 漫画">
      <QueryView followed={state} waitingText="正在加载任务进度...">
        {({ info }) =>
          step === undefined ? (
            <TaskProgressView
              taskInfo={info}
              faceImgUrl={info?.task.cover_list?.[0]}
              retryOnStepFailed
              {...(isHostThemed && { accentColor: ACCENT, loadingImageSource: getLoadingConfig().imageSource })}
              onRetry={comic.retry}
            />
          ) : (
            <>
              <ProgressStatus equalColumns labels={getStepNames(config.data)} status={step + 1} />
              <QueryView followed={config} waitingText="正在加载 AI 漫画配置..." failedText="配置加载失败">
                {(offer) => <Step step={step} taskId={taskId} config={offer} sent={sent} comic={comic} />}
              </QueryView>
            </>
          )
        }
      </QueryView>
    </Page>
  );
}

type StepProps = {
  step: WizardStep;
  taskId: string;
  config: AiComicConfig;
  sent?: AiComicImportInput;
  comic: ReturnType<typeof useComic>;
};

function Step({ step, taskId, config, sent, comic }: StepProps) {
  const { isBusy, lookAgain, submit, openStep, tryCharactersAgain } = comic;
  switch (step) {
    case WizardStep.IMPORT:
      return (
        <ImportStage
          taskId={taskId}
          sent={sent}
          config={config}
          isBusy={isBusy}
          lookAgain={lookAgain}
          onSubmit={(next) => submit(findCharacters(taskId, next))}
        />
      );
    case WizardStep.CHARACTERS:
      return (
        <CharacterStage
          taskId={taskId}
          isBusy={isBusy}
          lookAgain={lookAgain}
          onExtractAgain={tryCharactersAgain}
          onConfirm={(characters) => submit(drawFirstImage(taskId, characters))}
        />
      );
    case WizardStep.FIRST_IMAGE:
      return (
        <FirstImageStage
          taskId={taskId}
          styles={config.styles}
          isBusy={isBusy}
          lookAgain={lookAgain}
          onRetry={() => submit(drawFirstImageAgain(taskId))}
          onConfirm={(unitCount) => submit(drawComic(taskId, unitCount))}
          onBackToCharacters={() => openStep(WizardStep.CHARACTERS)}
          onBackToSettings={() => openStep(WizardStep.IMPORT)}
        />
      );
    case WizardStep.COMIC:
      return <ComicGallery taskId={taskId} />;
  }
}
