import { Picture } from 'platform/src/picture/Picture';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { OptionCell } from '../components/OptionCell';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { CheckMarkIcon } from '../creation-settings/CheckMarkIcon';
import { SettingSheet } from './SettingSheet';
import type { LanguageConfig } from './videoModelApi';

type LocaleSheetProps = {
  ref?: Ref<SheetHandle>;
  title: string;
  entries: readonly LanguageConfig[];
  selectedName: string;
  onSelect: (name: string) => void;
};

/** Selects a region or a language. */
export const LocaleSheet = ({ ref, title, entries, selectedName, onSelect }: LocaleSheetProps) => (
  <SettingSheet ref={ref} title={title} closeLabel={`关闭${title}`}>
    <View accessibilityRole="radiogroup" style={styles.entries}>
      {entries.map(({ name, icon }) => (
        <OptionCell key={name} isSelected={name === selectedName} style={styles.entry} onPress={() => onSelect(name)}>
          {icon ? <Picture source={icon} style={styles.icon} /> : null}
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {name === selectedName ? <CheckMarkIcon width={rpx(32)} height={rpx(32)} /> : null}
        </OptionCell>
      ))}
    </View>
  </SettingSheet>
);

const styles = StyleSheet.create({
  entries: { gap: rpx(16) },
  entry: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), minHeight: rpx(92), paddingHorizontal: rpx(24) },
  icon: { width: rpx(36), height: rpx(36) },
  name: { flex: 1, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), color: COLORS.text },
});
