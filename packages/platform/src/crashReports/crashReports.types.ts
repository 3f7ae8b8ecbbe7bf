import type { ComponentType } from 'react';

export type CrashLevel = 'info' | 'warning' | 'error';
type CrashDetails = { tags?: Record<string, string>; extra?: Record<string, unknown> };

/** The client of the crash-reporting service. */
export type CrashReporter = {
  init: () => void;
  /** Reports errors that the component throws. */
  wrap: (root: ComponentType<Record<string, unknown>>) => ComponentType<Record<string, unknown>>;
  /** Adds the current page to the reports. */
  registerNavigation: (container: unknown) => void;
  setUser: (user: { id: string; username?: string } | null) => void;
  setTag: (name: string, value: string) => void;
  setContext: (name: string, value: Record<string, unknown>) => void;
  addBreadcrumb: (crumb: {
    category: string;
    message: string;
    level: CrashLevel;
    data?: Record<string, unknown>;
  }) => void;
  captureMessage: (message: string, details: CrashDetails & { level: CrashLevel }) => void;
  captureException: (error: unknown, details: CrashDetails) => void;
};
