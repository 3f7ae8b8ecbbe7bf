export { Webview as default } from '@/shell/webViews/sibling/Webview';
