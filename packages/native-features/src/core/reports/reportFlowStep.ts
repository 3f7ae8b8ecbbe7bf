import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from './crashReports';

/** Runs a step. For the high-mix tools, also reports its start and its result. */
export async function reportFlowStep<Result>(step: string, taskType: unknown, run: () => Promise<Result>) {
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
