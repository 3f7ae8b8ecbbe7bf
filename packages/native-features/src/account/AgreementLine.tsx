import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { router } from '../core/navigation/openPage';
import { getUrlMap } from '../core/requests/hosts';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { FIELD_COLORS } from './TextField';

export type Agreement = { title: string; uri: string };

const getAppAgreements = (): Agreement[] => [
  { title: '用户协议', uri: getUrlMap().user },
  { title: '隐私协议', uri: getUrlMap().privcy.android },
];

type AgreementLineProps = { hasAgreed: boolean; onChange: (hasAgreed: boolean) => void; carrierTerms: Agreement[] };

/** A checkbox, and links to the terms that the user accepts with it. */
export function AgreementLine({ hasAgreed, onChange, carrierTerms }: AgreementLineProps) {
  return (
    <View style={styles.line}>
      <PressableDebounce
        accessibilityRole="checkbox"
        aria-checked={hasAgreed}
        hitSlop={rpx(12)}
        style={styles.checkbox}
        onPress={() => onChange(!hasAgreed)}
      >
        <View style={[styles.circle, hasAgreed && styles.checked]}>
          {hasAgreed ? <Check size={rpx(24)} color={COLORS.text} strokeWidth={4} /> : null}
        </View>
        <Text style={styles.text}>我已阅读并同意</Text>
      </PressableDebounce>
      {[...getAppAgreements(), ...carrierTerms].map(({ title, uri }) => (
        <PressableDebounce
          key={title}
          accessibilityRole="link"
          style={styles.link}
          onPress={() => router.push({ pathname: '/link', params: { uri, title } })}
        >
          <Text style={styles.linkText}>{title}</Text>
        </PressableDebounce>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: rpx(16) },
  checkbox: { height: rpx(60), flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  circle: {
    width: rpx(34),
    height: rpx(34),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.pill),
    borderWidth: rpx(3),
    borderColor: 'rgba(255, 255, 255, 0.5)',
  },
  checked: { borderColor: FIELD_COLORS.focused, backgroundColor: FIELD_COLORS.focused },
  text: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  link: { height: rpx(60), justifyContent: 'center' },
  linkText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small) },
});
