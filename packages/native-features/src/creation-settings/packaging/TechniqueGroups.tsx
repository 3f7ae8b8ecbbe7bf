import { type Dispatch, Fragment, memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { SectionHeading } from '../../components/SectionHeading';
import { Text } from '../../components/Text';
import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { showToast } from '../../core/toast';
import { useStableCallback } from '../../core/utils/useStableCallback';
import type { DeduplicationV2Action, EnabledById } from '../packagingState';
import { RiskDialog } from '../sheets/RiskDialog';
import { sheetRpx } from '../sheets/sheetRpx';
import { TechniqueSwitch } from '../sheets/TechniqueSwitch';
import {
  deriveRiskTechniqueIds,
  requiresPackagingRiskConfirmation,
  validateCustomTechniqueToggle,
} from '../techniqueSelection';

type TechniqueGroupsProps = {
  groups: readonly { id: string; name?: string; techniques: readonly { id: string; name: string }[] }[];
  enabledById: EnabledById;
  maxEnabled?: number;
  config: DeduplicationV2Config;
  dispatch: Dispatch<DeduplicationV2Action>;
};

/** Techniques with their switches, two per row. Turning on a risky one requires a confirmation. */
export function TechniqueGroups({ groups, enabledById, maxEnabled, config, dispatch }: TechniqueGroupsProps) {
  const riskDialog = useRef<SheetHandle>(null);
  const [riskyId, setRiskyId] = useState('');

  // Stable, so that a press rerenders one switch and not about fifty.
  const handlePress = useStableCallback((id: string) => {
    const problem = maxEnabled === undefined ? null : validateCustomTechniqueToggle(enabledById, id, maxEnabled);
    if (problem) return showToast(problem);
    if (requiresPackagingRiskConfirmation(id, enabledById[id] === true, deriveRiskTechniqueIds(config))) {
      setRiskyId(id);
      return riskDialog.current?.show();
    }
    dispatch({ type: 'toggle', id });
  });

  if (groups.length === 0) return <Text style={styles.empty}>暂无可用效果</Text>;
  return (
    <>
      {groups.map(({ id, name, techniques }) => (
        <Fragment key={id}>
          {name ? <SectionHeading title={name} /> : null}
          <View style={styles.grid}>
            {techniques.map((technique) => (
              <Technique
                key={technique.id}
                {...technique}
                isOn={enabledById[technique.id] === true}
                onPress={handlePress}
              />
            ))}
          </View>
        </Fragment>
      ))}
      <RiskDialog ref={riskDialog} onAccept={() => dispatch({ type: 'toggle', id: riskyId })} />
    </>
  );
}

type TechniqueProps = { id: string; name: string; isOn: boolean; onPress: (id: string) => void };

/** The name can be pressed too, as it is larger than the switch. */
const Technique = memo(({ id, name, isOn, onPress }: TechniqueProps) => (
  <PressableDebounce accessible={false} focusable={false} onPress={() => onPress(id)}>
    <TechniqueSwitch label={name} isOn={isOn} onPress={() => onPress(id)} />
  </PressableDebounce>
));

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  empty: {
    paddingVertical: sheetRpx(48),
    fontSize: sheetRpx(TEXT_SIZES.small),
    textAlign: 'center',
    color: COLORS.quietText,
  },
});
