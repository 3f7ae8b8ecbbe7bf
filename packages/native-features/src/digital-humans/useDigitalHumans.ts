import { useOwnItems } from '../components/ownItems/useOwnItems';
import {
  type DigitalHumanItem,
  deleteDigitalHumanApi,
  getDigitalHumanListApi,
  updateDigitalHumanApi,
} from './digitalHumanApi';

export const DigitalHumanStatus = { BEING_MADE: 1, READY: 2, FAILED: 3 } as const;

const CALLS = {
  queryKey: ['digitalHumans'],
  getPage: getDigitalHumanListApi,
  rename: updateDigitalHumanApi,
  remove: deleteDigitalHumanApi,
  isChanging: ({ status }: DigitalHumanItem) => status === DigitalHumanStatus.BEING_MADE,
};

/** All digital humans. Those that are being made become ready before the user's eyes. */
export const useDigitalHumans = () => useOwnItems(CALLS);
