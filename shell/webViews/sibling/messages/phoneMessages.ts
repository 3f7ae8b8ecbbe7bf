import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { copyText } from 'native-features/src/components/copyText';
import { bang } from 'native-features/src/core/reports/bang';
import { showToast } from 'native-features/src/core/toast';
import { isExternalUrlAllowed } from 'native-features/src/page-bridge/allowedUrls';
import { toOptionalText } from 'native-features/src/page-bridge/handlers/textParams';
import { notificationPermission } from 'platform/src/notifications/notificationPermission';
import { permissions } from 'platform/src/permissions/permissions';
import { Linking } from 'react-native';
import { pushHostSwitch } from '@/shell/developer/hostSwitch';
import { bindPushAlias } from '../bindPushAlias';
import { ColdStartStorageEvent, useBackToOldVersionStore } from '../siblingStores';
import { fieldsOf } from './fieldsOf';
import type { MessageHandlers } from './messages.types';

const openExternalUrl = async (url: unknown) => {
  if (!isExternalUrlAllowed(url)) throw new Error('Web pages may not open this URL');
  await Linking.openURL(url);
};

/** Messages about the phone, other apps and the pages' saved values. */
export const phoneMessages: MessageHandlers = {
  BANG: () => bang({ actionID: 'click', type: 'test', pageName: 'index' }),
  SHOW_DEBUGGER: pushHostSwitch,

  EXTERNAL_LINK: (url) => openExternalUrl(url).catch(() => {}),
  OPEN_URLSCHEME: (_data, { message: { urlscheme, message } }) =>
    openExternalUrl(urlscheme).catch(() => {
      if (typeof message === 'string' && message) showToast(message);
    }),

  HAPTIC(data) {
    const { style } = fieldsOf(data);
    return impactAsync(Object.values(ImpactFeedbackStyle).find((feedbackStyle) => feedbackStyle === style));
  },

  COPY_CLIPBOARD(data) {
    const { content, successTip } = fieldsOf(data);
    const text = toOptionalText(content);
    if (text !== undefined) return copyText(text, successTip ? String(successTip) : undefined);
  },

  SET_ALIAS(uid) {
    if (typeof uid === 'string') bindPushAlias(uid);
  },

  CHECK_NOTIFICATION_PERMISSION: async (_data, { respond }) =>
    respond('NOTIFICATION_PERMISSION', await notificationPermission.request()),
  LINK_NOTIFICATION_PERMISSION: permissions.openSettings,

  COLD_START(_data, { respond }) {
    respond('COLD_START_STATUS', ColdStartStorageEvent.getBoolean('ColdStart'));
    ColdStartStorageEvent.setBoolean('ColdStart', false);
  },

  GET_BACK_TO_OLD_VERSION: (_data, { respond }) =>
    respond('BACK_TO_OLD_VERSION_STATUS', useBackToOldVersionStore.getState().backToOldVersion),
  SET_BACK_TO_OLD_VERSION: (value) => useBackToOldVersionStore.getState().setBackToOldVersion(Boolean(value)),
};
