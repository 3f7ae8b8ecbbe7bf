export { redirectSystemPath } from '@/shell/links/incomingLinks';
