/** The build names its scripts after their content. */
export const runningCode = [...document.scripts].map(({ src }) => src).join(' ');
