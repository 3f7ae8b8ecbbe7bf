import type { Dispatch } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '../../components/LoadFailed';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { getAccentColor } from '../accentColor';
import type { DeduplicationV2Action, DeduplicationV2State } from '../packagingState';
import { sheetRpx } from '../sheets/sheetRpx';
import { CustomTechniques } from './CustomTechniques';
import { DeduplicationV2Explanation } from './DeduplicationV2Explanation';
import { StrategyTechniques } from './StrategyTechniques';

type DeduplicationV2PanelProps = {
  config?: DeduplicationV2Config;
  state: DeduplicationV2State;
  dispatch: Dispatch<DeduplicationV2Action>;
  /** Recommended hashtags for publishing the video. */
  topics?: readonly string[];
  showTitle?: boolean;
  /** Only used while there is no `config`. */
  loading?: boolean;
  onRetry?: () => void;
};

const TABS = [
  { tab: 'ai', name: 'AI智能去重' },
  { tab: 'custom', name: '自定义去重' },
] as const;

/** The packaging settings of a video: a strategy of the service, or single techniques. */
export function DeduplicationV2Panel({
  config,
  state,
  dispatch,
  topics = [],
  showTitle = true,
  loading = false,
  onRetry,
}: DeduplicationV2PanelProps) {
  const accentColor = getAccentColor();
  return (
    <View>
      {showTitle ? (
        <View style={styles.titleRow}>
          <Text accessibilityRole="header" style={styles.title}>
            青梧独家智能去重策略
          </Text>
          {config ? <DeduplicationV2Explanation color={accentColor} /> : null}
        </View>
      ) : null}
      <View accessibilityRole="tablist" style={styles.tabs}>
        {TABS.map(({ tab, name }) => {
          const isActive = tab === state.activeTab;
          return (
            <PressableDebounce
              key={tab}
              accessibilityRole="tab"
              aria-selected={isActive}
              disabled={!config}
              style={[styles.tab, isActive && { borderBottomColor: accentColor }]}
              onPress={() => dispatch({ type: 'tab', tab })}
            >
              <Text style={[styles.tabName, isActive && [styles.activeTabName, { color: accentColor }]]}>{name}</Text>
            </PressableDebounce>
          );
        })}
      </View>
      {config && state.activeTab === 'ai' ? (
        <StrategyTechniques config={config} state={state} dispatch={dispatch} />
      ) : null}
      {config && state.activeTab === 'custom' ? (
        <CustomTechniques config={config} state={state} dispatch={dispatch} topics={topics} />
      ) : null}
      {config ? null : <MissingRules isLoading={loading} onRetry={onRetry} />}
    </View>
  );
}

function MissingRules({ isLoading, onRetry = () => {} }: { isLoading: boolean; onRetry?: () => void }) {
  if (isLoading) return <Text style={styles.loading}>正在获取去重策略…</Text>;
  return <LoadFailed isSection title="暂未获取到可用策略" hint="请稍后重试" onRetry={onRetry} />;
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: sheetRpx(16), paddingBottom: sheetRpx(12) },
  title: { fontSize: sheetRpx(TEXT_SIZES.heading), lineHeight: sheetRpx(48), fontWeight: 'bold', color: COLORS.text },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: sheetRpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: COLORS.line,
  },
  tabName: { fontSize: sheetRpx(TEXT_SIZES.label), color: COLORS.quietText },
  activeTabName: { fontWeight: 'bold' },
  loading: {
    paddingVertical: sheetRpx(72),
    fontSize: sheetRpx(TEXT_SIZES.small),
    textAlign: 'center',
    color: COLORS.quietText,
  },
});
