import { StyleSheet } from 'react-native';
import { Input } from '../../components/Input';
import { TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { useMentionEditor } from '../../creative-description/useMentionEditor';
import { namePictures } from '../storyPictures';
import { useStory, useStoryState } from '../storyStore';
import { KeywordField } from './KeywordField';
import { StoryPictures } from './StoryPictures';
import { StoryTextFrame } from './StoryTextFrame';
import { getPicturedStoryHint, getStoryHint } from './storyHints';

const TEXT_HEIGHT = 318;

/** What is to be told, with the pictures and the keyword that this kind of story takes. */
export function StoryEditor() {
  const { reference_config } = useStory().config;
  return reference_config.enabled ? <PicturedStory /> : <PlainStory />;
}

/** Its text mentions the pictures. */
function PicturedStory() {
  const { config, update } = useStory();
  const text = useStoryState((draft) => draft.text);
  const images = useStoryState((draft) => draft.images);
  const { editor, mentionList, undoButtons, choose } = useMentionEditor({
    value: text,
    onChange: (newText) => update({ text: newText }),
    files: namePictures(images),
    mark: '@',
    onMissingFile: () => showToast('请先上传图片'),
    placeholder: getPicturedStoryHint(config),
    height: TEXT_HEIGHT,
    keepsBlanks: true,
  });
  return (
    <>
      <StoryPictures />
      <KeywordField />
      <StoryTextFrame headingAction={undoButtons} onMention={choose} overlay={mentionList}>
        {editor}
      </StoryTextFrame>
    </>
  );
}

function PlainStory() {
  const { config, update } = useStory();
  const text = useStoryState((draft) => draft.text);
  return (
    <>
      <KeywordField />
      <StoryTextFrame>
        <Input
          multiline
          value={text}
          placeholder={getStoryHint(config)}
          accessibilityLabel={config.story_key === 'life_copy' ? '文案（选填）' : '故事描述'}
          style={styles.input}
          onChangeText={(newText) => update({ text: newText })}
        />
      </StoryTextFrame>
    </>
  );
}

const styles = StyleSheet.create({
  input: {
    height: rpx(TEXT_HEIGHT),
    padding: 0,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(38),
  },
});
