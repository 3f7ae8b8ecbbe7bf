export type ShareContent = {
  title: string;
  text: string;
  url: string;
  /** Path of a local image file. */
  imagePath: string;
  type: string;
  [further: string]: unknown;
};

/** `code` "200": shared; "-3": WeChat is not installed. */
type ShareAnswer = { code: string };

export type Sharing = {
  uploadPrivacyPermissionStatus: () => void;
  configShare: () => void;
  registPlatforms: (config: SharePlatformsConfig) => void;
  share: (platform: number, content: ShareContent) => Promise<ShareAnswer>;
  /** Hands a local file over to whatever the user chooses: a chat, another app, the phone's files. */
  shareFile: (path: string) => Promise<void>;
  shareMiniProgram: (params: Record<string, unknown>) => Promise<ShareAnswer>;
  launchMiniProgram: (params: Record<string, unknown>) => Promise<ShareAnswer>;
};

export type SharePlatformsConfig = {
  wx: { appId: string; appSecret: string; universalLink: string };
  qq: { appId: string; appKey: string; universalLink: string };
  dy: { appKey: string; appSecret: string };
};
