export { Any as default } from '@/shell/Any';
