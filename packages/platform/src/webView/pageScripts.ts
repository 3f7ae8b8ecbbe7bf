import { Platform } from 'react-native';

const createHostCheck = (host: string) => `location.hostname === ${JSON.stringify(host.toLowerCase())}`;

/**
 * Returns a script that does nothing on pages of other hosts. Its condition calls no functions, as a page could replace
 * them by its own ones and read the script.
 */
export const restrictToHosts = (hosts: readonly string[] | undefined, script: string) =>
  hosts ? `if (${hosts.map(createHostCheck).join(' || ') || false}) { ${script} }` : script;

/** The event arrives where the web view library sends its own messages, because web pages listen there. */
export function createMessageScript(text: string) {
  const receiver = Platform.OS === 'android' ? 'document' : 'window';
  return `${receiver}.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));`;
}
