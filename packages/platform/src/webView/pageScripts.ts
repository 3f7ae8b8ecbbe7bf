const createHostCheck = (host: string) => `location.hostname === ${JSON.stringify(host.toLowerCase())}`;

/**
 * Returns a script that does nothing on pages of other hosts. Its condition calls no functions, as a page could replace
 * them by its own ones and read the script.
 */
export const restrictToHosts = (hosts: readonly string[] | undefined, script: string) =>
  hosts ? `if (${hosts.map(createHostCheck).join(' || ') || false}) { ${script} }` : script;

export const createMessageScript = (text: string) =>
  `window.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));`;
