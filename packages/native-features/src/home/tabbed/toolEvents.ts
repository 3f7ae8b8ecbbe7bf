import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { bang } from '../../core/reports/bang';

/** What statistics call the tabs of the home. The tools of a tab without a name are not reported. */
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

type ToolsOnShow = { isActive: boolean; pageName: string; tools: readonly ReportedTool[] };

/** Reports the tools of a tab whenever the user comes to it. */
export function useTabToolsShown({ isActive, pageName, tools }: ToolsOnShow) {
  // As a text, which stays the same when only the list is a new one.
  const shown = JSON.stringify(tools.map(({ toolName, taskType }) => ({ toolName, taskType })));
  useFocusEffect(
    useCallback(() => {
      if (isActive) for (const tool of JSON.parse(shown) as ReportedTool[]) postTabTool('show', pageName, tool);
    }, [isActive, pageName, shown]),
  );
}
