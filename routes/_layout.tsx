import '@/shell/configurePackage';

export { RootLayout as default } from '@/shell/RootLayout';
