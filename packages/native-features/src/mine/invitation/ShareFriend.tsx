import { Picture } from 'platform/src/picture/Picture';
import { sharing } from 'platform/src/sharing/sharing';
import type { Ref } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import copyIcon from '../../assets/images/mine/ic_share_copy.webp';
import downloadIcon from '../../assets/images/mine/ic_share_download.webp';
import wechatIcon from '../../assets/images/mine/ic_share_wechat.webp';
import { copyText } from '../../components/copyText';
import { PressableDebounce } from '../../components/PressableDebounce';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { Text } from '../../components/Text';
import { getAppName } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { ShareSDKContentType, ShareSDKPlatformType } from '../../core/shareCodes';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { RequestPhotoPermission } from '../../media/RequestPhotoPermission';

type ShareFriendProps = {
  ref: Ref<SheetHandle>;
  inviteCode: string;
  savePosterToAlbum: () => Promise<void>;
  /** Path of the poster's image file. Undefined until it exists. */
  posterBase64?: string;
};

async function shareToWechat(imagePath?: string) {
  if (!(await Linking.canOpenURL('weixin://'))) return '请先安装微信！';
  if (!imagePath) return '分享图片生成中，请稍后再试';
  const title = `邀请你加入${getAppName()}`;
  const { code } = await sharing.share(ShareSDKPlatformType.WechatSession, {
    title,
    text: title,
    url: '',
    imagePath,
    type: ShareSDKContentType.Image,
  });
  return Number(code) === 200 ? '分享成功' : '分享失败';
}

export const ShareFriend = ({ ref, inviteCode, savePosterToAlbum, posterBase64 }: ShareFriendProps) => (
  <BottomSheet ref={ref} label="分享" headerStyle={styles.header}>
    <View style={styles.actions}>
      <PressableDebounce
        accessibilityRole="button"
        style={styles.action}
        onPress={() =>
          shareToWechat(posterBase64)
            .catch(() => '分享失败')
            .then(showToast)
        }
      >
        <ActionContent icon={wechatIcon} label="分享到微信" />
      </PressableDebounce>
      <PressableDebounce accessibilityRole="button" style={styles.action} onPress={() => copyText(inviteCode)}>
        <ActionContent icon={copyIcon} label="复制邀请码" />
      </PressableDebounce>
      <RequestPhotoPermission permission="write" style={styles.action} onPress={savePosterToAlbum}>
        <ActionContent icon={downloadIcon} label="保存图片" />
      </RequestPhotoPermission>
    </View>
  </BottomSheet>
);

const ActionContent = ({ icon, label }: { icon: typeof wechatIcon; label: string }) => (
  <>
    <Picture source={icon} style={styles.icon} />
    <Text style={styles.label}>{label}</Text>
  </>
);

const styles = StyleSheet.create({
  header: { paddingTop: rpx(35), paddingBottom: rpx(16) },
  actions: { flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: rpx(40), paddingBottom: rpx(40) },
  action: { alignItems: 'center', gap: rpx(12) },
  icon: { width: rpx(100), height: rpx(100) },
  label: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
