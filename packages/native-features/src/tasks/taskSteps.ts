import type { TaskStep } from '../core/api/taskRecords';

/** Always displayed first, although the service lists it last. */
const MEDIA_CHECK_STEP_ID = 100;

type DisplayedStep = TaskStep & {
  /** Steps above `currentDisplayIndex` are pending. */
  displayIndex: number;
};
type DisplayedSteps = { stepList: DisplayedStep[]; currentDisplayIndex: number };

/** Sorts and numbers the steps for display. */
export function normalizeTaskProgress(steps: TaskStep[], currentStep: number): DisplayedSteps {
  const mediaCheck = steps.find((step) => step.step_id === MEDIA_CHECK_STEP_ID);
  if (!mediaCheck) {
    return {
      stepList: steps.map((step) => ({ ...step, displayIndex: step.step_id })),
      currentDisplayIndex: currentStep,
    };
  }
  const stepList = [mediaCheck, ...steps.filter((step) => step.step_id !== MEDIA_CHECK_STEP_ID)].map((step, index) => ({
    ...step,
    displayIndex: index + 1,
  }));
  const current = stepList.find((step) => step.step_id === currentStep);
  return { stepList, currentDisplayIndex: current?.displayIndex ?? currentStep };
}
