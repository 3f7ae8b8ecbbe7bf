import type { ComponentProps, ComponentType } from 'react';
import type { WebViewDebugging as PhoneWebViewDebugging } from './WebViewDebugging.tsx';

/** A browser can always be looked into. */
export const WebViewDebugging: ComponentType<ComponentProps<typeof PhoneWebViewDebugging>> = () => null;
