import { captureRef } from 'react-native-view-shot';
import type { TakeViewSnapshot } from './viewSnapshot.types';

/** The view must be a native one: give it `collapsable={false}`. */
export const takeViewSnapshot: TakeViewSnapshot = (view) => captureRef(view, { format: 'png', quality: 1 });
