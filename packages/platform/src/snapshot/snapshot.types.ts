import type { ViewInstance } from 'react-native';

/**
 * Writes what a view shows into a PNG file, with as many pixels as the view has on the screen. The view may lie out of
 * sight, but has to be drawn, and needs `collapsable={false}`.
 */
export type SaveSnapshot = (view: ViewInstance, path: string) => Promise<void>;
