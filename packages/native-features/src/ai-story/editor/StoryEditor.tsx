import { StyleSheet } from 'react-native';
import { Input } from '../../components/Input';
import { TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { useMentionEditor } from '../../creative-description/useMentionEditor';
import { nameImages } from '../storyImages';
import { useStory, useStoryState } from '../storyStore';
import { KeywordField } from './KeywordField';
import { StoryImages } from './StoryImages';
import { StoryTextFrame } from './StoryTextFrame';
import { getImageStoryHint, getStoryHint } from './storyHints';

const TEXT_HEIGHT = 318;

/** The text of a story. Some kinds of story also have images or a keyword. */
export function StoryEditor() {
  const { reference_config } = useStory().config;
  return reference_config.enabled ? <StoryWithImages /> : <StoryWithoutImages />;
}

/** The text can mention the images. */
function StoryWithImages() {
  const { config, update } = useStory();
  const text = useStoryState((draft) => draft.text);
  const images = useStoryState((draft) => draft.images);
  const { editor, mentionList, undoButtons, openMentionList } = useMentionEditor({
    value: text,
    onChange: (newText) => update({ text: newText }),
    files: nameImages(images),
    mentionPrefix: '@',
    onMissingFile: () => showToast('请先上传图片'),
    placeholder: getImageStoryHint(config),
    height: TEXT_HEIGHT,
    preservesWhitespace: true,
  });
  return (
    <>
      <StoryImages />
      <KeywordField />
      <StoryTextFrame headingAction={undoButtons} onMention={openMentionList} overlay={mentionList}>
        {editor}
      </StoryTextFrame>
    </>
  );
}

function StoryWithoutImages() {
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
