/** The build and the phone it runs on. */
export type NativeAppConfig = {
  appVersionName: string;
  appVersionCode: number;
  appChannel: string;
  applicationId: string;
  osVersion: string;
  osName: string;
  brand: string;
  model: string;
  dorqProjectName: string;
  dorqAppKey: string;
  umengKey: string;
  upgradeKey: string;
};

export type Device = {
  getAllConfig: () => Promise<NativeAppConfig>;
  moveToBackground: () => void;
  /** Resolves to the address of a picture of the current screen, empty when none can be taken. */
  captureScreen: () => Promise<string>;
};
