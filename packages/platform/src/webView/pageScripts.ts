const isOn = (host: string) => `location.hostname === ${JSON.stringify(host.toLowerCase())}`;

/**
 * The script with a condition around it: it runs only in a page of one of the hosts. The condition calls no function:
 * any other page could have put one of its own there, and read the script from it.
 */
export const onlyOn = (hosts: readonly string[] | undefined, script: string) =>
  hosts ? `if (${hosts.map(isOn).join(' || ') || false}) { ${script} }` : script;

export const messageEvent = (text: string) =>
  `window.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));`;
