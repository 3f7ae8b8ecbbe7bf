import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useInitialParams } from '../account/useInitialParams';
import { useUserStore } from '../account/userStore';
import { TASK_TYPES } from '../core/tools';
import { useFormField, useRetriedValue } from '../creation/useFormState';
import { openCopywritingEdit, openCopywritingExtract } from './copywritingPages';
import { useVideoGenStore } from './useVideoGenStore';

type StartParams = { fresh?: string; retryStep?: string; copywriting?: string; storyboardTaskId?: string };

/**
 * Applies the page's parameters to the store, and returns the `key` of the form. The key changes with new parameters,
 * and is undefined until the store is ready, as the store still contains the previous video.
 */
export function usePresenterFormKey() {
  const { initialParams, key } = useInitialParams<keyof StartParams | 'retryTaskId'>();
  const { fresh, copywriting, storyboardTaskId, retryStep, retryTaskId } = initialParams;
  const retriedInput = useRetriedValue<ReturnType<typeof useVideoGenStore.getState>>('presenter');
  useFormField('presenter', useVideoGenStore.getState);
  /** The parameters that the store contains. */
  const [applied, setApplied] = useState<{ paramsKey: string; formKey: string }>();
  const passid = useUserStore(({ userInfo }) => userInfo.passid);
  const areParamsSaved = useSavedParams(applied !== undefined, initialParams);
  if (applied && applied.paramsKey !== key && areParamsSaved) setApplied({ ...applied, paramsKey: key });

  useEffect(() => {
    // Effects run again when the page returns to the front.
    if (applied?.paramsKey === key) return;
    useVideoGenStore.getState().begin({ passid, isFresh: Boolean(fresh), copywriting, storyboardTaskId });
    setApplied({ paramsKey: key, formKey: key });
    if (retryTaskId && retriedInput) {
      const { copywritingText: text } = retriedInput;
      return useVideoGenStore.setState({ ...retriedInput, copywritingDraft: { original: text, text } });
    }
    // Failed copywriting tasks are retried on their own pages.
    if (retryStep === String(TASK_TYPES.COPYWRITING_EXTRACT)) openCopywritingExtract();
    if (retryStep === String(TASK_TYPES.COPYWRITING_REWRITE)) openCopywritingEdit();
  }, [applied, key, passid, retriedInput, retryTaskId, fresh, copywriting, storyboardTaskId, retryStep]);
  // A guest's input belongs to the user who signs in.
  useEffect(() => {
    if (passid > 0) useVideoGenStore.setState({ owner: passid });
  }, [passid]);
  return applied?.paramsKey === key ? applied.formKey : undefined;
}

/**
 * Saves the copywriting and its storyboard in the page's parameters, which restore them after a reload. Returns whether
 * the parameters match the store, so that they are not applied again.
 */
function useSavedParams(isReady: boolean, { fresh, retryStep, copywriting = '', storyboardTaskId }: StartParams) {
  const navigation = useNavigation<{ setParams: (params: StartParams) => void }>();
  const copywritingText = useVideoGenStore(({ copywritingText }) => copywritingText.trim());
  const taskId = useVideoGenStore(({ storyboards }) => storyboards[copywritingText]?.taskId);
  const save = useEffectEvent(() => {
    // Removing an empty parameter would count as new parameters, and reset the form.
    if (!copywritingText && !copywriting && !storyboardTaskId) return;
    const params = { copywriting: copywritingText || undefined, storyboardTaskId: taskId };
    // Until there is a text, `fresh` and `retryStep` remain, so that a reload starts the same way.
    navigation.setParams(copywritingText ? { ...params, fresh: undefined, retryStep: undefined } : params);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs after each change of these values
  useEffect(() => {
    if (isReady) save();
  }, [isReady, copywritingText, taskId]);
  return (
    copywritingText !== '' &&
    !fresh &&
    !retryStep &&
    copywriting.trim() === copywritingText &&
    storyboardTaskId === taskId
  );
}
