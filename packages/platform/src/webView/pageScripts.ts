/** The script with a condition around it: it runs only in a page of one of the hosts. */
export const onlyOn = (hosts: readonly string[] | undefined, script: string) =>
  hosts
    ? `if (${JSON.stringify(hosts.map((host) => host.toLowerCase()))}.includes(location.hostname)) { ${script} }`
    : script;

export const messageEvent = (text: string) =>
  `window.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));`;
