import { openKeyValue } from '../keyValue/keyValue';

const selected = openKeyValue('hostSwitch');

/** The service environment that each of the maker's projects uses. */
export const environment = {
  /** Resolves to an empty text if none was selected. */
  getEnv: async (project: string) => selected.getString(project) ?? '',
  setEnv: (project: string, name: string) => selected.set(project, name),
};
