import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from './crashReports';

/** Reports how a step of the high-mix flows goes; steps of other tools just run. */
export async function watchFlowStep<Result>(step: string, clipType: unknown, run: () => Promise<Result>) {
  if (!isHighMixClipType(clipType)) return run();
  flowBreadcrumb(step, 'start', { clipType });
  try {
    const result = await run();
    flowMilestone(step, { clipType });
    return result;
  } catch (error) {
    flowError(step, error, { clipType });
    throw error;
  }
}
