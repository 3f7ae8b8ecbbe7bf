export type ShareContent = {
  title: string;
  text: string;
  url: string;
  /** Path of a local image file. */
  imagePath: string;
  type: string;
  [other: string]: unknown;
};

/** `code` "200": shared; "-3": WeChat is not installed. */
type ShareResult = { code: string };

export type Sharing = {
  uploadPrivacyPermissionStatus: () => void;
  configShare: () => void;
  registPlatforms: (config: SharePlatformsConfig) => void;
  share: (platform: number, content: ShareContent) => Promise<ShareResult>;
  /** Opens the system's share sheet for a local file. */
  shareFile: (path: string) => Promise<void>;
  shareMiniProgram: (params: Record<string, unknown>) => Promise<ShareResult>;
  launchMiniProgram: (params: Record<string, unknown>) => Promise<ShareResult>;
};

export type SharePlatformsConfig = {
  wx: { appId: string; appSecret: string; universalLink: string };
  qq: { appId: string; appKey: string; universalLink: string };
  dy: { appKey: string; appSecret: string };
};
