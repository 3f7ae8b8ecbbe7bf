import { getStringAsync } from 'expo-clipboard';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { useStableCallback } from '../core/utils/useStableCallback';
import { CollapseToggle, useCollapsible } from './collapsible';
import { Input } from './Input';
import { CloseIcon, LinkIcon } from './icons';
import { PressableDebounce } from './PressableDebounce';
import { Text } from './Text';
import { usePaste } from './usePaste';

type LinkFieldProps = {
  link: string;
  onChange: (link: string) => void;
  hint: string;
  /** For screen readers, like `pasteLabel` and `clearLabel`. */
  label: string;
  pasteLabel?: string;
  clearLabel: string;
  /** Pasted text is appended, for several links, or a link and its code. By default it replaces the text. */
  appendsOnPaste?: boolean;
  /** Also pastes when the user taps the empty field. */
  pastesOnTap?: boolean;
  /** Shows larger buttons: paste with an icon, clear with a text. */
  isLarge?: boolean;
  /** More buttons, at the end of the row. */
  children?: ReactNode;
};

const HEIGHT = 200;
const LINE_HEIGHT = 40;

/** Adds the pasted text on a new line. */
export const appendLink = (link: string, pasted: string) => (link.trim() ? `${link.trimEnd()}\n${pasted}` : pasted);

/** For a share link, typed or pasted with the text that a platform adds around it. */
export function LinkField({
  link,
  onChange,
  hint,
  label,
  pasteLabel,
  clearLabel,
  appendsOnPaste = false,
  pastesOnTap = false,
  isLarge = false,
  children,
}: LinkFieldProps) {
  const paste = usePaste({ onPaste: (pasted) => onChange(appendsOnPaste ? appendLink(link, pasted) : pasted) });
  // The user may have typed something while the system asked for access to the clipboard.
  const pasteIfEmpty = useStableCallback((pasted: string) => {
    if (!link && pasted.trim()) onChange(pasted);
  });
  // Fails without a message, as the user has not asked to paste.
  const autoPaste = () => getStringAsync().then(pasteIfEmpty, () => {});
  const { isCollapsed, measure, height, toggle } = useCollapsible(rpx(HEIGHT + LINE_HEIGHT / 2));
  return (
    <View style={styles.field}>
      {/* Inputs don't report the height of their text on every platform. \u200B gives an empty last line its height. */}
      <Text aria-hidden style={[styles.text, styles.measuredText]} onLayout={measure}>
        {`${link}\u200B`}
      </Text>
      <Input
        multiline
        value={link}
        placeholder={hint}
        accessibilityLabel={label}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        style={[styles.text, styles.input, toggle && !isCollapsed && { height }]}
        onFocus={pastesOnTap && !link ? autoPaste : undefined}
        onChangeText={onChange}
      />
      <View style={styles.actions}>
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel={pasteLabel}
          style={[styles.button, styles.paste]}
          onPress={paste}
        >
          {isLarge ? <LinkIcon width={rpx(36)} height={rpx(36)} /> : null}
          <Text style={styles.buttonText}>粘贴链接</Text>
        </PressableDebounce>
        {toggle ? <CollapseToggle {...toggle} style={styles.toggle} /> : null}
        {link ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel={clearLabel}
            style={isLarge && styles.button}
            onPress={() => onChange('')}
          >
            {isLarge ? (
              <Text style={styles.buttonText}>清空</Text>
            ) : (
              <CloseIcon width={rpx(72)} height={rpx(72)} color={COLORS.quietText} />
            )}
          </PressableDebounce>
        ) : null}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { overflow: 'hidden' },
  text: { padding: rpx(20), fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(LINE_HEIGHT) },
  measuredText: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  input: { height: rpx(HEIGHT), borderRadius: rpx(RADII.card), backgroundColor: COLORS.raised },
  actions: { flexDirection: 'row', alignItems: 'center', paddingTop: rpx(20) },
  button: {
    height: rpx(72),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.selected,
  },
  paste: { marginRight: 'auto' },
  toggle: { paddingHorizontal: rpx(20) },
  buttonText: { fontSize: rpx(TEXT_SIZES.body), color: COLORS.text },
});
