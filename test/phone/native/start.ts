// Defines the globals that the app's code expects from Android.
import './engine.ts';
import './keyValue.ts';
import './expo.ts';

export { readAlbum } from './album.ts';
export { advanceClock, errors } from './clock.ts';
export { callJavaScript, sendDeviceEvent } from './reactNative.ts';
export { getAllViews, getDescendants, getVisibleViews, sendViewEvent } from './views.ts';
