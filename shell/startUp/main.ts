import '@expo/metro-runtime';
import 'platform/src/reloadPath/reloadPath';
// What the first screen needs comes with the first file; the code of any other page comes when the page opens.
import '../../routes/_layout';
import '../../routes/(tabs)/_layout';
import '../../routes/(tabs)/index';
import { registerRootComponent } from 'expo';
import { App } from './App';

// The router's own entry draws the first screen in small steps, as if somebody were using the app already.
registerRootComponent(App);
