const EXPIRED_URL = /response code:\s*403/i;

/** Android's error message matches all of these when it can't decode H.264 with 10 bits per color. */
const UNSUPPORTED_10_BIT = [
  /video\/avc(?!\w)/i,
  /avc[13]\.6e[\da-f]{4}|\b10\s*-?\s*bit\b/i,
  /format_supported=NO_EXCEEDS_CAPABILITIES/i,
  /MediaCodecVideoRenderer error|\bDecoder (init )?failed/i,
];

type Feedback = { showToast: (text: string) => void; showUnsupportedDialog: () => void };

export function handleVideoLoadError({ message }: Error, { showToast, showUnsupportedDialog }: Feedback) {
  if (UNSUPPORTED_10_BIT.every((pattern) => pattern.test(message))) showUnsupportedDialog();
  else showToast(EXPIRED_URL.test(message) ? '视频已过期' : '视频加载失败，请重试');
}
