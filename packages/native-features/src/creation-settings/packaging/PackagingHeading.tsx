import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import { sheetRpx } from '../sheets/sheetRpx';

export const getAccentColor = () => getDialogsConfig().selectedTextColor ?? '#3DE4FF';

type PackagingHeadingProps = { title?: string; action?: { text: string; onPress: () => void } };

/** Stands above a group of the packaging panel, with what can be done to the group on the right. */
export const PackagingHeading = ({ title, action }: PackagingHeadingProps) => (
  <View style={styles.row}>
    {title ? (
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    ) : null}
    {action ? (
      <PressableDebounce
        accessibilityRole="button"
        hitSlop={sheetRpx(20)}
        style={styles.action}
        onPress={action.onPress}
      >
        <Text style={[styles.actionText, { color: getAccentColor() }]}>{action.text}</Text>
      </PressableDebounce>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingTop: sheetRpx(28), paddingBottom: sheetRpx(4) },
  title: { fontSize: sheetRpx(28), lineHeight: sheetRpx(40), fontWeight: 'bold', color: '#fff' },
  action: { marginLeft: 'auto' },
  actionText: { fontSize: sheetRpx(28), lineHeight: sheetRpx(40) },
});
