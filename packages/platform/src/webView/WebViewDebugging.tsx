import { WebView } from 'react-native-webview';

const EMPTY_PAGE = { html: '<body></body>' };
const OUT_OF_SIGHT = { position: 'absolute', width: 1, height: 1, opacity: 0 } as const;

/** Lets a desktop browser look into the app's web views. The phone has one switch for all of them: the last one set. */
export const WebViewDebugging = ({ isOn }: { isOn: boolean }) => (
  <WebView source={EMPTY_PAGE} webviewDebuggingEnabled={isOn} containerStyle={OUT_OF_SIGHT} />
);
