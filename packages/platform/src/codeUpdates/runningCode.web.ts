const scripts = document.querySelectorAll<HTMLScriptElement>('script[defer]');

/** The page names the scripts that it starts with, and the build names them after their content. */
export const runningCode = Array.from(scripts, ({ src }) => src).join(' ');
