import { useFocusEffect, useIsFocused } from 'expo-router';
import Banknote from 'lucide-react-native/icons/banknote';
import Bookmark from 'lucide-react-native/icons/bookmark';
import Headphones from 'lucide-react-native/icons/headphones';
import Info from 'lucide-react-native/icons/info';
import SettingsIcon from 'lucide-react-native/icons/settings';
import { useCallback, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { InviteCodeModal } from '../account/InviteCodeModal';
import { handleNavigateWithLogin } from '../account/loginGate';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { PageBackground } from '../components/PageBackground';
import { verifyInviteCodeApi } from '../core/api/userApi';
import { appEventBus } from '../core/appEvents';
import { getMineConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { openPage } from '../core/navigation/openPage';
import type { PagePath } from '../core/navigation/pageRegistry';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { bang } from '../core/reports/bang';
import { AppStorageEvent } from '../core/storage/keyValueStores';
import { rpx } from '../core/theme/rpx';
import { isActivityActive, openActivity } from './activity';
import { openCustomerService } from './makerPages';
import { ProfileCard } from './ProfileCard';
import { QuickActions } from './QuickActions';
import { UnifiedList } from './UnifiedList';

/** Reports the page view, and reloads what may have changed on other pages. */
function useRefreshOnFocus() {
  const [hasDeveloperPage, setHasDeveloperPage] = useState(AppStorageEvent.getDemo1PinnedInMine);
  useFocusEffect(
    useCallback(() => {
      bang({ actionID: 'show', pageName: 'minePage' });
      const { getTicket, updateUserInfo } = useUserStore.getState();
      if (getTicket()) void updateUserInfo();
      setHasDeveloperPage(AppStorageEvent.getDemo1PinnedInMine());
    }, []),
  );
  return { hasDeveloperPage };
}

/** For users who enter a friend's invitation code after their first login. */
function useBindInviteCode() {
  const abortSignal = useAbortSignal(useIsFocused());
  return async (code: string) => {
    const signal = abortSignal.current;
    await verifyInviteCodeApi({ referral_code: code });
    await useUserStore.getState().updateUserInfo();
    if (!signal?.aborted) appEventBus.emit('ShowRegisterSuccessModal', true);
  };
}

function Menu({ hasDeveloperPage }: { hasDeveloperPage: boolean }) {
  const cloud = useTouristModeStore((state) => state.cloud);
  const insets = useSafeAreaInsets();
  const openWithLogin = (pathname: PagePath) => () => handleNavigateWithLogin(() => openPage({ pathname }));
  return (
    <UnifiedList
      items={[
        {
          id: 'activity',
          Icon: Banknote,
          title: '发视频领现金',
          isHide: !isActivityActive(),
          onPress: openActivity,
        },
        {
          id: 'template-favorites',
          Icon: Bookmark,
          title: 'AI模版收藏夹',
          isHide: cloud,
          onPress: openWithLogin('/(mine)/template-favorites'),
        },
        { id: 'service', Icon: Headphones, title: '在线客服', onPress: () => openCustomerService(insets) },
        {
          id: 'demo1',
          Icon: SettingsIcon,
          title: '开发工具',
          isHide: !hasDeveloperPage,
          onPress: () => openPage({ pathname: '/demo1' }),
        },
        { id: 'settings', Icon: SettingsIcon, title: '设置', onPress: openWithLogin('/(mine)/settings') },
        {
          id: 'about',
          Icon: Info,
          title: '关于我们',
          isHide: !getMineConfig().showAboutUs,
          onPress: () => openPage({ pathname: '/(mine)/about-us' }),
        },
      ].map((item) => ({ ...item, showArrow: true }))}
    />
  );
}

/** 我的: the profile, account and help of the user. */
export function MineScreen() {
  const { hasDeveloperPage } = useRefreshOnFocus();
  const cloud = useTouristModeStore((state) => state.cloud);
  const isSignedIn = useUserStore(({ userInfo }) => userInfo.ticket !== '');
  const { top, bottom } = useSafeAreaInsets();
  const codeDialog = useRef<SheetHandle>(null);
  const bindCode = useBindInviteCode();
  return (
    <PageBackground>
      <View style={[styles.page, { paddingTop: top }]}>
        <ProfileCard onBindCode={() => codeDialog.current?.show()} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { paddingBottom: rpx(170) + bottom }]}
        >
          {cloud ? null : <QuickActions />}
          <Menu hasDeveloperPage={hasDeveloperPage} />
        </ScrollView>
      </View>
      {/* The dialog would cover the login page. */}
      {isSignedIn ? (
        <InviteCodeModal ref={codeDialog} isShowLogin={false} onVerify={bindCode} onSkip={() => {}} />
      ) : null}
    </PageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: rpx(30) },
  content: { gap: rpx(28) },
});
