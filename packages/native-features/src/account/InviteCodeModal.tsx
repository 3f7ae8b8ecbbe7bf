import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { PressableDebounce } from '../components/PressableDebounce';
import { ModalSheet } from '../components/sheets/ModalSheet';
import { Text } from '../components/Text';
import { getDialogsConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { getServiceMessage, isSignedOut, showError } from '../core/requests/errors';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { TextField } from './TextField';

const FOCUS_AFTER_SHOW_MS = 500;
const FOCUS_AFTER_ERROR_MS = 300;

const LOGIN_TEXTS = { confirm: '确定', skip: '跳过' };
const BIND_TEXTS = { confirm: '绑定', skip: '不绑定' };

type InviteCodeModalProps = {
  ref?: Ref<SheetHandle>;
  /** Rejects with the error of the request. */
  onVerify: (code: string) => Promise<unknown>;
  onSkip: () => void;
  /** False: the user is already signed in. */
  isShowLogin?: boolean;
};

/** For the invitation code of a friend. */
export function InviteCodeModal({ ref, onVerify, onSkip, isShowLogin = true }: InviteCodeModalProps) {
  const sheet = useRef<SheetHandle>(null);
  const input = useRef<TextInputInstance>(null);
  const [code, setCode] = useState('');
  const [isWrong, setWrong] = useState(false);
  const [isVerifying, setVerifying] = useState(false);

  const focusTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(focusTimer.current), []);
  function focusAfter(ms: number) {
    clearTimeout(focusTimer.current);
    focusTimer.current = setTimeout(() => input.current?.focus(), ms);
  }

  // Closing the sheet in any other way than `hide`, such as the back key, counts as skipping.
  const isDone = useRef(true);
  function show() {
    isDone.current = false;
    setWrong(false);
    sheet.current?.show();
    focusAfter(FOCUS_AFTER_SHOW_MS);
  }
  function hide() {
    isDone.current = true;
    sheet.current?.hide();
  }
  function handleHidden() {
    setCode('');
    if (isDone.current) return;
    isDone.current = true;
    onSkip();
  }
  useImperativeHandle(ref, () => ({ show, hide }));

  async function confirm() {
    const trimmed = code.trim();
    if (!trimmed) {
      showToast('请输入邀请码');
      return;
    }
    setVerifying(true);
    try {
      await onVerify(trimmed);
      hide();
    } catch (error) {
      showError(error);
      // Without a message from the service the code may be right.
      setWrong(getServiceMessage(error) !== undefined && !isSignedOut(error));
      focusAfter(FOCUS_AFTER_ERROR_MS);
    } finally {
      setVerifying(false);
    }
  }

  const Sheet = getDialogsConfig().ModalSheetComponent ?? ModalSheet;
  const texts = isShowLogin ? LOGIN_TEXTS : BIND_TEXTS;
  return (
    <Sheet ref={sheet} title="填写邀请码" showClose={false} hideOnPress={false} onHide={handleHidden}>
      <View style={styles.content}>
        <TextField
          ref={input}
          accessibilityLabel="邀请码"
          placeholder="请输入邀请码"
          value={code}
          isWrong={isWrong}
          returnKeyType="done"
          submitBehavior="submit"
          onSubmitEditing={isVerifying ? undefined : confirm}
          onChangeText={(text) => {
            setCode(text);
            setWrong(false);
          }}
        />
        <LinearButton
          text={isVerifying ? '验证中...' : texts.confirm}
          disabled={isVerifying}
          width="100%"
          height={rpx(96)}
          onPress={confirm}
        />
        <PressableDebounce accessibilityRole="button" style={styles.skip} onPress={() => sheet.current?.hide()}>
          <Text style={styles.skipText}>{texts.skip}</Text>
        </PressableDebounce>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(32), paddingTop: rpx(10) },
  skip: { alignSelf: 'center', height: rpx(72), paddingHorizontal: rpx(60), justifyContent: 'center' },
  skipText: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body) },
});
