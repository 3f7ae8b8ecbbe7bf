const scripts = document.querySelectorAll<HTMLScriptElement>('script[defer]');

/** The URLs of the first scripts, which contain a hash of their content. */
export const codeVersion = Array.from(scripts, ({ src }) => src).join(' ');
