import type { Dispatch } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { SectionHeading } from '../../components/SectionHeading';
import { Text } from '../../components/Text';
import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { listTechniques } from '../../creation/packagingRules';
import { getAccentColor } from '../accentColor';
import type { DeduplicationV2Action, DeduplicationV2State } from '../packagingState';
import { sheetRpx } from '../sheets/sheetRpx';
import { TechniqueGroups } from './TechniqueGroups';

type StrategyTechniquesProps = {
  config: DeduplicationV2Config;
  state: DeduplicationV2State;
  dispatch: Dispatch<DeduplicationV2Action>;
};

/** The strategies of the service, and the techniques of the selected one. */
export function StrategyTechniques({ config, state, dispatch }: StrategyTechniquesProps) {
  const { selectedStrategyId, aiEnabledById } = state;
  const accentColor = getAccentColor();
  const techniques = listTechniques(config).filter(({ id }) => Object.hasOwn(aiEnabledById, id));
  return (
    <>
      <View accessibilityRole="radiogroup" style={styles.strategies}>
        {config.system_strategies.map(({ id, name, technique_ids }) => {
          const isSelected = id === selectedStrategyId;
          return (
            <PressableDebounce
              key={id}
              accessibilityRole="radio"
              aria-checked={isSelected}
              style={[styles.strategy, isSelected && { borderColor: accentColor }]}
              onPress={() => dispatch({ type: 'strategy', id, techniqueIds: technique_ids })}
            >
              <Text numberOfLines={2} style={[styles.name, isSelected && { color: accentColor }]}>
                {name}
              </Text>
            </PressableDebounce>
          );
        })}
        {config.system_strategies.length === 0 ? <Text style={styles.hint}>暂无智能策略，可切换自定义去重</Text> : null}
      </View>
      <SectionHeading title="具体使用策略" />
      <TechniqueGroups
        groups={techniques.length > 0 ? [{ id: 'strategy', techniques }] : []}
        enabledById={aiEnabledById}
        config={config}
        dispatch={dispatch}
      />
    </>
  );
}

const styles = StyleSheet.create({
  strategies: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: sheetRpx(20),
    paddingTop: sheetRpx(28),
  },
  strategy: {
    width: '48.5%',
    minHeight: sheetRpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: sheetRpx(16),
    borderWidth: 1.5,
    borderColor: 'transparent',
    borderRadius: sheetRpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  name: { fontSize: sheetRpx(TEXT_SIZES.body), lineHeight: sheetRpx(38), textAlign: 'center', color: COLORS.text },
  hint: { fontSize: sheetRpx(TEXT_SIZES.small), lineHeight: sheetRpx(40), color: COLORS.quietText },
});
