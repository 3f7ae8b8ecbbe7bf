import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { copyText } from '../../components/copyText';
import { TabSwitcher } from '../../components/TabSwitcher';
import { Text } from '../../components/Text';
import { useNativeFeaturesTheme } from '../../core/config';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { getInputText } from './getInputText';
import { ResultCard } from './ResultCard';
import { TextResult, TextResultPage } from './TextResult';

/** The result of 解说文案: several versions of a narration for a drama. */
export function AiNarrateRewritePage() {
  const { taskId } = useRouteParams<'taskId'>();
  const { primaryTextColor } = useNativeFeaturesTheme();
  const [selectedIndex, setSelectedIndex] = useState(0);
  return (
    <TextResultPage title="真人解说文案" taskId={taskId} getResult={({ oral_list }) => oral_list}>
      {(narrations, task) => {
        const { title, text = '' } = narrations[selectedIndex] ?? {};
        return (
          <TextResult taskId={taskId} primaryAction={{ text: '复制解说词', onPress: () => copyText(text) }}>
            <ResultCard title="剧名">
              <Text style={styles.text}>{getInputText(task)}</Text>
            </ResultCard>
            <ResultCard isAiGenerated title="真人解说文案">
              <TabSwitcher
                tabs={narrations.map((_narration, index) => ({ id: index, name: `结果${index + 1}` }))}
                activeTab={selectedIndex}
                onTabPress={setSelectedIndex}
                contentStyle={styles.tabs}
                textActiveStyle={styles.tab}
                textInactiveStyle={styles.tab}
              />
              {title ? <Text style={[styles.title, { color: primaryTextColor }]}>{title}</Text> : null}
              <Text selectable style={styles.text}>
                {text}
              </Text>
            </ResultCard>
          </TextResult>
        );
      }}
    </TextResultPage>
  );
}

const styles = StyleSheet.create({
  tabs: { gap: rpx(40), paddingBottom: rpx(12) },
  tab: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(44) },
  title: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold' },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44) },
});
