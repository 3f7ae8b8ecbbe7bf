// Everything that a phone gives the app's code before it starts. The app looks for it among the globals.
import './engine.ts';
import './keyValue.ts';
import './expo.ts';

export { readAlbum } from './album.ts';
export { errors, passTime } from './clock.ts';
export { call, tellApp } from './reactNative.ts';
export { listBelow, readAll, readScreen, send } from './views.ts';
