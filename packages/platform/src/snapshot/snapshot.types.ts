import type { ViewInstance } from 'react-native';

/**
 * Saves a view as a PNG file, in the resolution of the screen. The view may be outside the visible area, but has to be
 * rendered and needs `collapsable={false}`.
 */
export type SaveSnapshot = (view: ViewInstance, path: string) => Promise<void>;
