import { phonePermissions } from '../phone/phone.web';

export const notificationPermission = {
  check: async (): Promise<string> => phonePermissions.check('notifications'),
  request: async (): Promise<string> => phonePermissions.request('notifications'),
};
