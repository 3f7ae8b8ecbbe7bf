import type { ComponentProps, ComponentType } from 'react';
import type { WebViewDebugging as PhoneWebViewDebugging } from './WebViewDebugging.tsx';

/** Does nothing, as browsers have their own developer tools. */
export const WebViewDebugging: ComponentType<ComponentProps<typeof PhoneWebViewDebugging>> = () => null;
