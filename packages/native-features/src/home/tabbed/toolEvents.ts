import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { bang } from '../../core/reports/bang';

/** Tab id → its name in the statistics. The tools of all other tabs are not reported. */
const PAGE_NAMES: { [tabId: number]: string | undefined } = {
  1: 'fansPage',
  2: 'dramaPage',
  3: 'novelPage',
  5: 'abroadPage',
  9: 'mangai',
  10: 'dianshang',
};
export const getPageName = (tabId: number) => PAGE_NAMES[tabId] ?? '';

export type ReportedTool = { toolName?: string; taskType?: number };

export function postTabTool(actionID: 'show' | 'click', pageName: string, { toolName, taskType }: ReportedTool) {
  if (pageName && toolName && taskType) bang({ actionID, type: 'tab', pageName, column1: String(taskType) });
}

/** Reports tools each time they come into view. `report` must not change between renders. */
export function useReportEach<Tool>(tools: readonly Tool[], report: (tool: Tool) => void) {
  // JSON text, as the list is a new array in each render.
  const shown = JSON.stringify(tools);
  useFocusEffect(
    useCallback(() => {
      for (const tool of JSON.parse(shown) as Tool[]) report(tool);
    }, [shown, report]),
  );
}

type ShownTools = { isActive: boolean; pageName: string; tools: readonly ReportedTool[] };

/** Reports the tools of a tab each time it comes into view. */
export function useReportShownTools({ isActive, pageName, tools }: ShownTools) {
  const report = useCallback((tool: ReportedTool) => postTabTool('show', pageName, tool), [pageName]);
  useReportEach(isActive ? tools.map(({ toolName, taskType }) => ({ toolName, taskType })) : [], report);
}
