import { useOwnItems } from '../components/ownItems/useOwnItems';
import { deleteDigitalHumanApi, getDigitalHumanListApi, updateDigitalHumanApi } from './digitalHumanApi';

export const DigitalHumanStatus = { IN_PROGRESS: 1, READY: 2, FAILED: 3 } as const;

const REQUESTS = {
  queryKey: ['digitalHumans'],
  getPage: getDigitalHumanListApi,
  rename: updateDigitalHumanApi,
  remove: deleteDigitalHumanApi,
};

/** Does not poll: the status of items in progress updates when the page reloads them. */
export const useDigitalHumans = () => useOwnItems(REQUESTS);
