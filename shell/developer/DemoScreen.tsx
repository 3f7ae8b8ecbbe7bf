import { router, useIsFocused } from 'expo-router';
import { goToLogin } from 'native-features/src/account/loginGate';
import { useTouristModeStore } from 'native-features/src/account/touristMode';
import { useUserStore } from 'native-features/src/account/userStore';
import { copyText } from 'native-features/src/components/copyText';
import type { ExampleSheetHandle } from 'native-features/src/components/hotCases/ExampleSheet';
import { PressableDebounce } from 'native-features/src/components/PressableDebounce';
import { SectionHeading } from 'native-features/src/components/SectionHeading';
import { Switch } from 'native-features/src/components/Switch';
import { Text } from 'native-features/src/components/Text';
import { getHostSwitchProjectName } from 'native-features/src/core/config';
import { openPage } from 'native-features/src/core/navigation/openPage';
import { useAbortSignal } from 'native-features/src/core/navigation/useAbortSignal';
import { AppStorageEvent } from 'native-features/src/core/storage/keyValueStores';
import { COLORS, RADII, TEXT_SIZES } from 'native-features/src/core/theme/designTokens';
import { rpx } from 'native-features/src/core/theme/rpx';
import { showToast } from 'native-features/src/core/toast';
import { MaterialDetailSheet } from 'native-features/src/video-generation/MaterialDetailSheet';
import type { AIVideoExample } from 'native-features/src/video-models/videoModelApi';
import { device } from 'platform/src/device/device';
import { environment } from 'platform/src/environment/environment';
import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { WebViewDebugging } from 'platform/src/webView/WebViewDebugging';
import { toWebUrl } from 'platform/src/webView/webUrl';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ActionField } from './ActionField';
import { HotUpdateSmokeStatus } from './HotUpdateSmokeStatus';
import { pushHostSwitch } from './hostSwitch';
import { SAMPLE_MATERIAL, type SamplePage, useSamplePages } from './samplePages';

const SHARED_VIDEO =
  '7.43 复制打开抖音，看看【青梧的作品】山里的清晨，风很轻 https://v.douyin.com/sample/ 03/09 a@b.cD :5pm';

const ACTIONS: { label: string; onPress: () => void }[] = [
  { label: '切换环境', onPress: pushHostSwitch },
  { label: '复制抖音链接内容', onPress: () => void copyText(SHARED_VIDEO, '已复制') },
  {
    label: 'dorqHeader',
    onPress: async () => showToast(`dorqHeader:::${JSON.stringify(await statistics.getHeaderInfo())}`),
  },
  { label: 'oaid', onPress: async () => showToast(`oaid:::${await statistics.getOaid()}`) },
  { label: 'Toast', onPress: () => showToast('Toast') },
  // biome-ignore lint/plugin: no page has this path
  { label: 'demo', onPress: () => router.push('/(demos)/demo') },
  { label: '登录', onPress: () => goToLogin() },
  { label: '退登', onPress: () => useUserStore.getState().logoutFunc() },
];

const READOUTS: { label: string; read: () => Promise<string> }[] = [
  { label: '现在环境', read: () => environment.getEnv(getHostSwitchProjectName()) },
  { label: 'APP渠道:', read: async () => (await device.getAllConfig()).appChannel },
  {
    label: 'RegistrationID:',
    async read() {
      const id = await push.getRegistrationID();
      void copyText(JSON.stringify(id));
      return id;
    },
  },
];

async function signInWith(ticket: string) {
  if (!ticket) return showToast('请输入 ticket');
  const { userInfo: previousUser, saveTicket, setUserInfo, updateUserInfo } = useUserStore.getState();
  saveTicket(ticket);
  const { userInfo: unverifiedUser } = useUserStore.getState();
  const user = await updateUserInfo();
  // The service has rejected the ticket, which signs the user out.
  if (user.ticket !== ticket) return showToast('ticket 无效，已退出登录');
  if (user !== unverifiedUser) return showToast('已切换为该 ticket');
  setUserInfo(previousUser);
  showToast('未能验证该 ticket，请稍后再试');
}

function openUrl(text: string) {
  if (!text) return showToast('请输入网址');
  const uri = toWebUrl(/^https?:\/\//i.test(text) ? text : `https://${text}`);
  if (uri) openPage({ pathname: '/webview', params: { uri, title: 'WebView' } });
  else showToast('网址格式不正确');
}

/** Opens every page of the app with sample data, and shows facts about the device. */
export function DemoScreen() {
  const { bottom } = useSafeAreaInsets();
  const isTourist = useTouristModeStore(({ tourist_mode }) => tourist_mode);
  const [isPinned, setPinned] = useState(AppStorageEvent.getDemo1PinnedInMine);
  const [isDebuggable, setDebuggable] = useState(AppStorageEvent.getWebviewDebugEnabled);
  const material = useRef<ExampleSheetHandle<AIVideoExample>>(null);
  const pages = useSamplePages();
  const openSample = useOpenSample();

  function togglePinned() {
    setPinned(!isPinned);
    AppStorageEvent.setDemo1PinnedInMine(!isPinned);
  }
  function toggleDebuggable() {
    setDebuggable(!isDebuggable);
    AppStorageEvent.setWebviewDebugEnabled(!isDebuggable);
    showToast(isDebuggable ? 'WebView 调试已关闭' : 'WebView 调试已开启');
  }
  return (
    <>
      <KeyboardAwareScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + rpx(40) }]}
      >
        <HotUpdateSmokeStatus />
        <Text style={styles.text}>游客模式:{JSON.stringify(isTourist)}</Text>
        <SwitchRow label="在mine页面常驻显示" value={isPinned} onPress={togglePinned} />
        <SwitchRow label="WebView调试(chrome://inspect)" value={isDebuggable} onPress={toggleDebuggable} />
        <View style={styles.chips}>
          {ACTIONS.map(({ label, onPress }) => (
            <Chip key={label} label={label} onPress={onPress} />
          ))}
          <Chip label="MaterialDetailSheet 测试" onPress={() => material.current?.show(SAMPLE_MATERIAL)} />
          {READOUTS.map((readout) => (
            <Readout key={readout.label} {...readout} />
          ))}
        </View>
        <UserRecord />
        <ActionField title="Ticket 票据登录" placeholder="粘贴 ticket" button="票据登录" onSubmit={signInWith} />
        <ActionField
          title="打开任意网址"
          initialText="http://"
          placeholder="请输入网址，例如 https://example.com"
          keyboardType="url"
          button="打开 WebView"
          onSubmit={openUrl}
        />
        <SectionHeading title="全部页面" />
        <View testID="pages" style={styles.chips}>
          {pages.map((page) => (
            <Chip key={page.label} label={page.label} onPress={() => openSample(page)} />
          ))}
        </View>
        <WebViewDebugging isOn={isDebuggable} />
      </KeyboardAwareScrollView>
      <MaterialDetailSheet ref={material} onActionPress={({ title }) => showToast(`去做同款: ${title}`)} />
    </>
  );
}

function useOpenSample() {
  const abortSignal = useAbortSignal(useIsFocused());
  return async ({ pathname, params }: SamplePage) => {
    const signal = abortSignal.current;
    // A failed request has already shown its error.
    const resolvedParams = typeof params === 'function' ? await params(pathname).catch(() => undefined) : { ...params };
    if (signal?.aborted || resolvedParams === undefined) return;
    if (resolvedParams === null) showToast('作品集里还没有这一页能显示的作品');
    else openPage({ pathname, params: resolvedParams });
  };
}

const Chip = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <PressableDebounce accessibilityRole="button" style={styles.chip} onPress={onPress}>
    <Text style={styles.text}>{label}</Text>
  </PressableDebounce>
);

/** Reads its value when pressed. */
function Readout({ label, read }: (typeof READOUTS)[number]) {
  const [value, setValue] = useState('');
  return <Chip label={label + value} onPress={async () => setValue(await read())} />;
}

const SwitchRow = ({ label, value, onPress }: { label: string; value: boolean; onPress: () => void }) => (
  <View style={styles.row}>
    <Text style={styles.text}>{label}</Text>
    <Switch value={value} accessibilityLabel={label} onPress={onPress} />
  </View>
);

/** Leaves out the ticket, with which anyone could sign in. */
function UserRecord() {
  const { ticket, ...user } = useUserStore(({ userInfo }) => userInfo);
  const text = JSON.stringify(user);
  return (
    <PressableDebounce accessibilityRole="button" onPress={() => copyText(text)}>
      <Text style={styles.record}>{text}</Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.page },
  content: { gap: 20, padding: rpx(30) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  chip: {
    minHeight: rpx(76),
    justifyContent: 'center',
    paddingHorizontal: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  record: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
});
