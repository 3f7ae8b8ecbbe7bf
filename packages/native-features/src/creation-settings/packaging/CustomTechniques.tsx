import type { Dispatch } from 'react';
import { StyleSheet } from 'react-native';
import { copyText } from '../../components/copyText';
import { SectionHeading } from '../../components/SectionHeading';
import { Text } from '../../components/Text';
import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { showToast } from '../../core/toast';
import type { DeduplicationV2Action, DeduplicationV2State } from '../packagingState';
import { sheetRpx } from '../sheets/sheetRpx';
import { deriveRandomTechniquePool, pickRandomCustomTechniqueIds } from '../techniqueSelection';
import { TechniqueGroups } from './TechniqueGroups';

type CustomTechniquesProps = {
  config: DeduplicationV2Config;
  state: DeduplicationV2State;
  dispatch: Dispatch<DeduplicationV2Action>;
  topics: readonly string[];
};

/** All techniques, which the user can also select at random. */
export function CustomTechniques({ config, state, dispatch, topics }: CustomTechniquesProps) {
  const groups = config.technique_categories.filter(({ techniques }) => techniques.length > 0);

  function selectAtRandom() {
    const pool = deriveRandomTechniquePool(config);
    if (pool.length === 0) return showToast('暂无可随机的效果');
    dispatch({ type: 'randomizeCustom', ids: pickRandomCustomTechniqueIds(pool, config.max_enabled_items) });
  }

  return (
    <>
      {groups.length > 0 ? <SectionHeading action={{ text: 'AI随机策略', onPress: selectAtRandom }} /> : null}
      <TechniqueGroups
        groups={groups}
        enabledById={state.customEnabledById}
        maxEnabled={config.max_enabled_items}
        config={config}
        dispatch={dispatch}
      />
      {topics.length > 0 ? (
        <>
          <SectionHeading
            title="推荐话题"
            action={{ text: '复制', onPress: () => copyText(topics.join('、'), '推荐话题已复制') }}
          />
          <Text style={styles.topics}>{topics.join(' ')}</Text>
        </>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  topics: {
    paddingBottom: sheetRpx(20),
    fontSize: sheetRpx(TEXT_SIZES.small),
    lineHeight: sheetRpx(40),
    color: COLORS.quietText,
  },
});
