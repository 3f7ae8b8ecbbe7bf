import { openKeyValue } from '../keyValue/keyValue';

const choices = openKeyValue('hostSwitch');

/** Which of the maker's environments each of its projects talks to. */
export const environment = {
  /** Resolves to the name chosen for the project; empty when nobody chose one. */
  getEnv: async (project: string) => choices.getString(project) ?? '',
  choose: (project: string, name: string) => choices.set(project, name),
};
