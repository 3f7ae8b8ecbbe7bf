export { Webview as default } from '@/shell/webViews/Webview';
