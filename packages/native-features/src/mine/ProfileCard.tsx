import Copy from 'lucide-react-native/icons/copy';
import Pencil from 'lucide-react-native/icons/pencil';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { goToLogin } from '../account/loginGate';
import { useUserStore } from '../account/userStore';
import { copyText } from '../components/copyText';
import { FramedButton } from '../components/FramedButton';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import type { NumberOrText } from '../core/api/call';
import { shouldShowProfileEdit } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { Avatar } from './Avatar';
import { EditAvatarModal } from './EditAvatarModal';
import { EditNicknameModal } from './EditNicknameModal';

/** The profile, or a login button for guests. The edit dialogs stay open when the login expires. */
export function ProfileCard({ onBindCode }: { onBindCode: () => void }) {
  const isSignedIn = useUserStore(({ userInfo }) => userInfo.ticket !== '');
  const avatarEditor = useRef<SheetHandle>(null);
  const nicknameEditor = useRef<SheetHandle>(null);
  return (
    <>
      {isSignedIn ? (
        <Profile
          onEditAvatar={() => avatarEditor.current?.show()}
          onEditNickname={() => nicknameEditor.current?.show()}
          onBindCode={onBindCode}
        />
      ) : (
        <PressableDebounce accessibilityRole="button" style={styles.card} onPress={() => goToLogin('')}>
          <Avatar size={AVATAR_SIZE} />
          <Text style={styles.name}>登录/注册</Text>
        </PressableDebounce>
      )}
      <EditAvatarModal ref={avatarEditor} />
      <EditNicknameModal ref={nicknameEditor} />
    </>
  );
}

type ProfileProps = { onEditAvatar: () => void; onEditNickname: () => void; onBindCode: () => void };

function Profile({ onEditAvatar, onEditNickname, onBindCode }: ProfileProps) {
  const { nickname, uid, invite_code, show_referral_code_fill } = useUserStore(({ userInfo }) => userInfo);
  const canEdit = shouldShowProfileEdit();
  return (
    <View style={styles.card}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="修改头像"
        disabled={!canEdit}
        onPress={onEditAvatar}
      >
        <Avatar size={AVATAR_SIZE} />
      </PressableDebounce>
      <View style={styles.details}>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityHint="修改昵称"
          disabled={!canEdit}
          hitSlop={rpx(16)}
          style={styles.line}
          onPress={onEditNickname}
        >
          <Text numberOfLines={1} style={styles.name}>
            {nickname || '未设置昵称'}
          </Text>
          {canEdit ? <Pencil size={rpx(30)} color={COLORS.quietText} /> : null}
        </PressableDebounce>
        <CopyLine name="映帧ID" value={uid} />
        <View style={styles.invitation}>
          <CopyLine name="邀请码" value={invite_code} />
          {show_referral_code_fill ? <FramedButton isSmall text="补填邀请码" onPress={onBindCode} /> : null}
        </View>
      </View>
    </View>
  );
}

const CopyLine = ({ name, value }: { name: string; value?: NumberOrText }) =>
  value ? (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityHint="复制"
      hitSlop={rpx(12)}
      style={styles.line}
      onPress={() => copyText(String(value))}
    >
      <Text numberOfLines={1} style={styles.detail}>
        {name}：{value}
      </Text>
      <Copy size={rpx(26)} color={COLORS.quietText} />
    </PressableDebounce>
  ) : null;

const AVATAR_SIZE = 180;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: rpx(28), paddingVertical: rpx(40) },
  details: { flex: 1, alignItems: 'flex-start', gap: rpx(14) },
  line: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: rpx(12), maxWidth: '100%' },
  name: { flexShrink: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.headline), fontWeight: 'bold' },
  detail: { flexShrink: 1, color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  invitation: {
    width: '100%',
    gap: rpx(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: rpx(56),
  },
});
