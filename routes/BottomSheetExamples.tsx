export { BottomSheetExamples as default } from '@/shell/developer/BottomSheetExamples';
