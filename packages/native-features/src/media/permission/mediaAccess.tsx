import type { ReactElement } from 'react';
import { ConfirmDialog } from '../../components/confirmDialog/ConfirmDialog';
import { getAppName } from '../../core/config';
import { runAfterInteractions } from '../../core/navigation/interactions';
import { layers } from '../../core/navigation/layers';
import { ConsentPrompt } from './ConsentPrompt';
import { hasAgreedToday, saveConsent } from './dailyConsent';
import {
  checkMediaPermission,
  type MediaPermissionKind,
  openPermissionSettings,
  requestMediaPermission,
} from './mediaPermissions';
import { PermissionNotice } from './PermissionNotice';

/** The next dialog must not open while the consent dialog is closing. */
const DELAY_AFTER_CONSENT_MS = 250;

const ALBUM_REASON = [
  '当您下载任务码到相册、保存邀请好友海报和手动上传头像等场景，',
  '需要访问存储权限和相册权限',
] as const;
const REASONS: Record<MediaPermissionKind, readonly [string, string]> = {
  read: ALBUM_REASON,
  write: ALBUM_REASON,
  videoRead: ['当您上传视频、选择本地视频文件等场景，', '需要访问存储权限和视频文件权限'],
  audioRead: ['当您上传音频、选择本地音频文件等场景，', '需要访问存储权限和音频文件权限'],
  camera: ['', '需要访问您的相机，以便您在更换头像时可以通过拍摄照片的方式提交'],
};
const getReason = (kind: MediaPermissionKind) => REASONS[kind].join(getAppName());

/** Shows an element above the page until the returned function is called or the signal aborts. */
function showLayer(signal: AbortSignal, element: ReactElement) {
  const layer = layers.show({ kind: 'question', element });
  const hide = () => layers.hide(layer);
  signal.addEventListener('abort', hide);
  return hide;
}

async function requestWithNotice(kind: MediaPermissionKind, signal: AbortSignal) {
  const hideNotice = showLayer(signal, <PermissionNotice reason={getReason(kind)} />);
  try {
    // The notice must render before the system's dialog pauses the app.
    await new Promise((resolve) => setTimeout(resolve, 0));
    return await requestMediaPermission(kind);
  } finally {
    hideNotice();
  }
}

function showSettingsDialog(kind: MediaPermissionKind, content: string, confirmText: string, signal: AbortSignal) {
  const dialog = ConfirmDialog.show({
    content,
    contentStyle: { textAlign: 'left' },
    confirmText,
    onConfirm: () => openPermissionSettings(kind),
  });
  signal.addEventListener('abort', () => ConfirmDialog.hide(dialog));
}

/** Requests a permission if necessary. If only the system's settings can grant it, shows a dialog that opens them. */
export async function requireMediaPermission(
  kind: MediaPermissionKind,
  signal: AbortSignal,
): Promise<'granted' | 'limited' | 'denied'> {
  if ((await checkMediaPermission(kind)) === 'granted') return 'granted';
  if (signal.aborted) return 'denied';
  const access = await requestWithNotice(kind, signal);
  if (access === 'granted') return access;
  if (signal.aborted || access === 'denied') return 'denied';

  if (access !== 'limited') {
    showSettingsDialog(kind, getReason(kind), '开启权限', signal);
  } else if (kind === 'read' || kind === 'videoRead') {
    const media = kind === 'read' ? '照片' : '视频';
    showSettingsDialog(kind, `尚未获得完整${media}访问权限，请在设置中允许访问全部${media}后重试`, '去设置', signal);
  } else return access;
  return 'denied';
}

/** Resolves to true if the user agrees or has already agreed today. Waits until the dialog has closed. */
export async function requireConsent(signal: AbortSignal) {
  if (hasAgreedToday()) return true;
  if (signal.aborted) return false;
  const hasAgreed = await new Promise<boolean>((resolve) => {
    const hide = showLayer(
      signal,
      <ConsentPrompt
        onDecide={(decision) => {
          hide();
          resolve(decision);
        }}
      />,
    );
  });
  if (!hasAgreed) return false;
  saveConsent();
  await new Promise<void>((resolve) => runAfterInteractions(resolve));
  await new Promise((resolve) => setTimeout(resolve, DELAY_AFTER_CONSENT_MS));
  return true;
}
