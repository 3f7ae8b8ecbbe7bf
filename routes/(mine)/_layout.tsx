export { MineLayout as default } from '@/shell/MineLayout';
