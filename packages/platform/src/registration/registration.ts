import { postToMaker } from '../makerService/makerService';

/** Reports to the maker's service that the app is in use. */
export const registration = {
  startRegister: (displayName: string, projectName: string) => {
    postToMaker('registration/start', { displayName, projectName }).catch(() => {});
  },
};
