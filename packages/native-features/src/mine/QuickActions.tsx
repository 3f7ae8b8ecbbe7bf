import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import { handleNavigateWithLogin } from '../account/loginGate';
import { TouristMode, useUserStore } from '../account/userStore';
import course from '../assets/images/mine/course.webp';
import invite from '../assets/images/mine/invite.webp';
import team from '../assets/images/mine/team.webp';
import wallet from '../assets/images/mine/wallet.webp';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { openPage } from '../core/navigation/openPage';
import { bang } from '../core/reports/bang';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { openAccountPage } from './makerPages';

const reportClick = (column1: string) => bang({ actionID: 'click', type: 'tab', pageName: 'minePage', column1 });

const ACTIONS = [
  {
    name: '教程中心',
    image: course,
    open() {
      reportClick('3');
      openPage({ pathname: '/course' });
    },
  },
  {
    name: '我的钱包',
    image: wallet,
    open: () =>
      handleNavigateWithLogin(() => {
        reportClick('4');
        void openAccountPage('wallet');
      }),
  },
  {
    name: '邀请好友',
    image: invite,
    isForUsersOnly: true,
    open() {
      reportClick('5');
      handleNavigateWithLogin(() => openAccountPage('inviteUrl'));
    },
  },
  {
    name: '我的团队',
    image: team,
    open() {
      reportClick('6');
      handleNavigateWithLogin(() => openAccountPage('myTeamUrl'));
    },
  },
];

export function QuickActions() {
  const isTourist = useUserStore(({ userInfo }) => userInfo.is_tourist === TouristMode.Tourist);
  return (
    <View style={styles.row}>
      {ACTIONS.filter(({ isForUsersOnly }) => !(isForUsersOnly && isTourist)).map(({ name, image, open }) => (
        <PressableDebounce key={name} accessibilityRole="button" style={styles.action} onPress={open}>
          <Picture source={image} style={styles.image} />
          <Text style={styles.name}>{name}</Text>
        </PressableDebounce>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: rpx(32),
    borderRadius: rpx(RADII.sheet),
    backgroundColor: COLORS.panel,
  },
  action: { width: rpx(120), alignItems: 'center', gap: rpx(16) },
  image: { width: rpx(84), height: rpx(84) },
  name: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.small) },
});
