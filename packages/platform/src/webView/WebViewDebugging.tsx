import { WebView } from 'react-native-webview';

const EMPTY_PAGE = { html: '<body></body>' };
const INVISIBLE = { position: 'absolute', width: 1, height: 1, opacity: 0 } as const;

/** Lets desktop browsers inspect the app's web views. The setting of this invisible web view applies to all of them. */
export const WebViewDebugging = ({ isOn }: { isOn: boolean }) => (
  <WebView source={EMPTY_PAGE} webviewDebuggingEnabled={isOn} containerStyle={INVISIBLE} />
);
