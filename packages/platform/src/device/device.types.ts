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
  /** Resolves to the URI of a screenshot, or to an empty text if none is possible. */
  captureScreen: () => Promise<string>;
};
