import { Picture } from 'platform/src/picture/Picture';
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import searchIcon from '../assets/images/home/icon_search.png';
import clearIcon from '../assets/images/ic_clear.png';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { useResponsiveStyles } from '../core/theme/responsive';
import { Input } from './Input';
import { PressableDebounce } from './PressableDebounce';

/** Calls `onSearch` when the text is submitted or cleared, not while the user types. */
export function SearchBar({ onSearch }: { onSearch: (text: string) => void }) {
  const styles = useStyles();
  const [text, setText] = useState('');

  function submit() {
    Keyboard.dismiss();
    onSearch(text);
  }
  function clear() {
    setText('');
    onSearch('');
  }

  return (
    <View style={styles.bar}>
      <Input
        value={text}
        placeholder={'大家都在搜索 "橘猫"'}
        inputMode="search"
        returnKeyType="search"
        style={styles.input}
        onChangeText={setText}
        onSubmitEditing={submit}
      />
      {text ? (
        <PressableDebounce
          accessibilityRole="button"
          accessibilityLabel="清空"
          hitSlop={styles.bar.gap}
          onPress={clear}
        >
          <Picture source={clearIcon} style={styles.clear} />
        </PressableDebounce>
      ) : null}
      <PressableDebounce accessibilityRole="button" accessibilityLabel="搜索" hitSlop={styles.bar.gap} onPress={submit}>
        <Picture source={searchIcon} style={styles.search} />
      </PressableDebounce>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: rpx(12),
      height: rpx(72),
      paddingStart: rpx(30),
      paddingEnd: rpx(18),
      borderRadius: rpx(RADII.pill),
      borderWidth: 1,
      borderColor: COLORS.line,
      backgroundColor: COLORS.glass,
    },
    // Without the minimum width and outline that browsers add.
    input: {
      flex: 1,
      minWidth: 0,
      height: '100%',
      padding: 0,
      fontSize: rpx(TEXT_SIZES.body),
      outlineWidth: 0,
    },
    clear: { width: rpx(30), height: rpx(30) },
    search: { width: rpx(44), height: rpx(44) },
  }));
