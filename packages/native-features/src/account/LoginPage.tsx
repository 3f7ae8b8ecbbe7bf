import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import leaf from '../assets/images/login/leaf.webp';
import { Header } from '../components/Header';
import { LinearButton } from '../components/LinearButton';
import { LoadingIndicator } from '../components/loading/LoadingIndicator';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { ViewContainer } from '../components/ViewContainer';
import { getAppName, getAppSlogan } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { AgreementLine } from './AgreementLine';
import type { SignInCallbacks } from './finishSignIn';
import { InviteCodeModal } from './InviteCodeModal';
import { TextField } from './TextField';
import { useLoginPage } from './useLoginPage';

const ONE_TAP_TEXT = '本机号码一键登录';

/** Signs in with the phone's own number in one tap, or with a code by SMS. */
export function LoginPage(callbacks: SignInCallbacks) {
  const login = useLoginPage(callbacks);
  const { carrier, isOneTap, phone, setWantsOtherNumber } = login;
  const isWaiting = carrier === undefined;
  // Already uses the one-tap layout while waiting, as most carriers report the number.
  const looksLikeOneTap = isOneTap || isWaiting;
  const carrierTerms =
    isOneTap && carrier?.protocolName ? [{ title: carrier.protocolName, uri: carrier.protocolUrl }] : [];

  return (
    <ViewContainer style={styles.page}>
      <View style={[styles.leaf, !looksLikeOneTap && styles.smallLeaf]}>
        <Picture source={leaf} contentPosition="top right" />
      </View>
      <Header />
      <KeyboardAwareScrollView
        // Space for the button and the terms between the field and the keyboard.
        bottomOffset={rpx(260)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <View style={looksLikeOneTap && styles.spacer} />
        <Text accessibilityRole="header" style={styles.name}>
          {getAppName()}
        </Text>
        <Text style={styles.slogan}>{getAppSlogan()}</Text>

        {isWaiting ? <LoadingIndicator style={styles.waiting} /> : null}
        {isOneTap ? (
          <View style={styles.area}>
            <Text style={styles.ownNumber}>{carrier?.phoneNumber}</Text>
            <LinearButton
              text={login.isSigningIn ? '登录中...' : ONE_TAP_TEXT}
              width="100%"
              height={rpx(104)}
              onPress={login.loginByOneTap}
            />
            <SecondaryButton text="其他手机号登录" onPress={() => setWantsOtherNumber(true)} />
          </View>
        ) : null}
        {!looksLikeOneTap ? (
          <View style={styles.area}>
            <TextField
              accessibilityLabel="手机号"
              placeholder="请输入手机号"
              autoFocus
              inputMode="numeric"
              autoComplete="tel"
              value={phone}
              isWrong={login.isWrong}
              onChangeText={login.changePhone}
            />
            <LinearButton
              text={login.isSendingCode ? '发送中...' : '获取验证码'}
              width="100%"
              height={rpx(104)}
              onPress={login.requestCode}
            />
            {carrier ? <SecondaryButton text={ONE_TAP_TEXT} onPress={() => setWantsOtherNumber(false)} /> : null}
          </View>
        ) : null}
        <AgreementLine hasAgreed={login.hasAgreed} onChange={login.setAgreed} carrierTerms={carrierTerms} />
      </KeyboardAwareScrollView>
      <InviteCodeModal {...login.inviteCodeDialog} />
    </ViewContainer>
  );
}

const SecondaryButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <PressableDebounce accessibilityRole="button" style={styles.secondaryButton} onPress={onPress}>
    <Text style={styles.secondaryButtonText}>{text}</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.page },
  // `bottom` limits the height of the image, which would cover the app's name on wide screens.
  leaf: { position: 'absolute', top: 0, bottom: rpx(600), right: 0, width: '100%' },
  // Small enough not to cover the input field.
  smallLeaf: { width: '46%' },
  content: { flexGrow: 1, paddingHorizontal: rpx(60), paddingTop: rpx(40), paddingBottom: rpx(40) },
  spacer: { flex: 1 },
  name: { color: COLORS.text, fontSize: rpx(60), fontWeight: 'bold' },
  slogan: { marginTop: rpx(12), color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.label) },
  waiting: { alignSelf: 'center', width: rpx(120), height: rpx(120), marginTop: rpx(120), marginBottom: rpx(224) },
  area: { marginTop: rpx(60), marginBottom: rpx(24), gap: rpx(32) },
  ownNumber: { color: COLORS.text, fontSize: rpx(52), fontWeight: 'bold' },
  secondaryButton: { alignSelf: 'center', height: rpx(72), paddingHorizontal: rpx(40), justifyContent: 'center' },
  secondaryButtonText: { color: COLORS.softText, fontSize: rpx(TEXT_SIZES.body) },
});
