import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from './crashReports';

/** Reports how a step of the high-mix flows goes; steps of other tools just run. */
export async function watchFlowStep<Result>(step: string, taskType: unknown, run: () => Promise<Result>) {
  if (!isHighMixClipType(taskType)) return run();
  flowBreadcrumb(step, 'start', { taskType });
  try {
    const result = await run();
    flowMilestone(step, { taskType });
    return result;
  } catch (error) {
    flowError(step, error, { taskType });
    throw error;
  }
}
