export { Link as default } from '@/shell/webViews/Link';
