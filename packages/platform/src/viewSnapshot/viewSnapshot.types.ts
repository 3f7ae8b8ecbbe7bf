import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** Draws a view as it stands into a PNG file and returns its address. */
export type TakeViewSnapshot = (view: RefObject<ViewInstance | null>) => Promise<string>;
