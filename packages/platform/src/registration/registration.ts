import { askMaker } from '../makerService/makerService';

/** Tells the maker's service that this app is in use. */
export const registration = {
  startRegister: (displayName: string, projectName: string) => {
    askMaker('registration/start', { displayName, projectName }).catch(() => {});
  },
};
