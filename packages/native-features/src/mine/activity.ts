import { Linking } from 'react-native';

/** Explains how users earn money with published videos. */
const ACTIVITY_PAGE = 'https://docs.invalid/publish-and-earn';

export const ACTIVITY_END_TIME = Date.parse('2026-03-26T00:00:00+08:00');

export const isActivityActive = () => Date.now() < ACTIVITY_END_TIME;

export const openActivity = () => Linking.openURL(ACTIVITY_PAGE).catch(() => {});
