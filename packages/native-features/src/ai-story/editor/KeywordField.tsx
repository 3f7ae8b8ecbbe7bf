import Tags from 'lucide-react-native/icons/tags';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../../components/BlockHeading';
import { HeadingAction } from '../../components/HeadingAction';
import { Input } from '../../components/Input';
import { Warning } from '../../components/Warning';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { useStory, useStoryState } from '../storyStore';
import { textLimitError } from '../storyTextLimits';
import { KeywordSheet } from './KeywordSheet';

/** The keyword of a life story. Other stories have none. */
export function KeywordField() {
  const { config, update } = useStory();
  const keyword = useStoryState((draft) => draft.keyword);
  const sheet = useRef<SheetHandle>(null);
  if (!config.life_copy_config) return null;
  const problem = textLimitError(keyword, config.life_copy_config.keyword_limit, '关键词', false);

  return (
    <View style={styles.block}>
      <BlockHeading icon={Tags} title="人生副本关键词">
        <HeadingAction text="AI生成" onPress={() => sheet.current?.show()} />
      </BlockHeading>
      <Input
        multiline
        value={keyword}
        placeholder="写下你想讲述的人生关键词"
        accessibilityLabel="人生副本关键词"
        style={styles.input}
        onChangeText={(newKeyword) => update({ keyword: newKeyword })}
      />
      {problem ? <Warning text={problem} /> : null}
      <KeywordSheet ref={sheet} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
  input: {
    minHeight: rpx(128),
    maxHeight: rpx(296),
    padding: rpx(20),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(38),
  },
});
