import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { cardRpx } from './portfolioMetrics';

type PortfolioRecordActionsProps = {
  isSignedIn: boolean;
  isEditing: boolean;
  onClearFailedRecords: () => void;
  onToggleEditMode: () => void;
};

export function PortfolioRecordActions(props: PortfolioRecordActionsProps) {
  const { isSignedIn, isEditing, onClearFailedRecords, onToggleEditMode } = props;
  return (
    <View style={styles.row}>
      <Text style={styles.hint}>仅展示最近30天的记录</Text>
      {isEditing ? <Action text="批量清除失败记录" onPress={onClearFailedRecords} /> : null}
      {isSignedIn ? <Action text={isEditing ? '退出管理' : '管理'} onPress={onToggleEditMode} /> : null}
    </View>
  );
}

function Action({ text, onPress }: { text: string; onPress: () => void }) {
  const { primaryTextColor, button } = useNativeFeaturesTheme();
  return (
    <PressableDebounce accessibilityRole="button" hitSlop={cardRpx(12)} onPress={onPress}>
      <Text style={[styles.action, { color: primaryTextColor || button.primaryGradient[0] }]}>{text}</Text>
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: cardRpx(28),
    height: cardRpx(72),
    paddingHorizontal: cardRpx(28),
  },
  hint: { flex: 1, color: COLORS.dimText, fontSize: cardRpx(TEXT_SIZES.note) },
  action: { fontSize: cardRpx(TEXT_SIZES.small), lineHeight: cardRpx(48), fontWeight: 'bold' },
});
