import { useOwnItems } from '../components/ownItems/useOwnItems';
import { deleteDigitalHumanApi, getDigitalHumanListApi, updateDigitalHumanApi } from './digitalHumanApi';

export const DigitalHumanStatus = { BEING_MADE: 1, READY: 2, FAILED: 3 } as const;

const CALLS = {
  queryKey: ['digitalHumans'],
  getPage: getDigitalHumanListApi,
  rename: updateDigitalHumanApi,
  remove: deleteDigitalHumanApi,
};

/** All digital humans. What has become of one that is being made shows with the next load. */
export const useDigitalHumans = () => useOwnItems(CALLS);
