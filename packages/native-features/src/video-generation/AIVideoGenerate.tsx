import PenLine from 'lucide-react-native/icons/pen-line';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInitialParams } from '../account/useInitialParams';
import { BlockHeading } from '../components/BlockHeading';
import type { ExampleSheetHandle } from '../components/hotCases/ExampleSheet';
import { HotCases } from '../components/hotCases/HotCases';
import { LoadFailed } from '../components/LoadFailed';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { rpx } from '../core/theme/rpx';
import { ToolPage } from '../creation-settings/ToolPage';
import { ImageInput } from '../media/ImageInput';
import type { AIVideoExample } from '../video-models/videoModelApi';
import { AudioInput } from './AudioInput';
import { FrameInput } from './FrameInput';
import { getImages } from './generationForm';
import { AI_VIDEO_PROMPT_LIMIT } from './generationTask';
import { MaterialDetailSheet } from './MaterialDetailSheet';
import { PromptEditor, type PromptEditorHandle } from './prompt/PromptEditor';
import { useGeneration } from './useGeneration';
import { VideoSettings } from './VideoSettings';
import { CLIP_TYPE_TO_TASK_TYPE } from './videoFields';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = CLIP_TYPE_TO_TASK_TYPE;
const MAX_IMAGES = 9;
const CARD_SIZE = { width: 194, height: 264 };
const toCase = (example: AIVideoExample) => ({ ...example, label: example.title });

const MODES: { [taskType: number]: { title: string; placeholder: string } | undefined } = {
  [IMAGE_TO_VIDEO]: {
    title: '图生视频',
    placeholder: '描述你希望图片如何动起来，例如：人物微笑并轻轻回头，镜头缓慢推进',
  },
  [TEXT_TO_VIDEO]: {
    title: '文生视频',
    placeholder: '描述你想生成的画面，例如：一位女孩走在雨后的街道上，镜头缓慢跟随',
  },
  [FIRST_LAST_FRAME]: {
    title: '首尾帧视频',
    placeholder: '描述首帧如何过渡到尾帧，例如：镜头向前推进，画面逐渐变化为尾帧场景',
  },
};

/** 图生视频, 文生视频 and 首尾帧生视频: create a video from images, a text, or a first and a last frame. */
export function AIVideoGenerate() {
  const { clipType, title } = useRouteParams<'clipType' | 'title'>();
  const { key } = useInitialParams();
  return <GenerationForm key={key} taskType={Number(clipType) || IMAGE_TO_VIDEO} title={title} />;
}

type GenerationFormProps = { taskType: number; title?: string };

function GenerationForm({ taskType, title }: GenerationFormProps) {
  const mode = MODES[taskType];
  const form = useGeneration(taskType);
  const { config, material, changeMaterial } = form;
  const editor = useRef<PromptEditorHandle>(null);
  const exampleSheet = useRef<ExampleSheetHandle<AIVideoExample>>(null);

  function applyExample(example: AIVideoExample) {
    form.applyExample(example);
    if (example.prompt) editor.current?.setText(example.prompt);
  }

  return (
    <ToolPage
      title={title || (mode?.title ?? 'AI视频生成')}
      source={null}
      color="#0F0E13"
      submitText="生成灵感视频"
      disabled={!config}
      taskType={config?.taskType}
      onBeforeSubmit={form.check}
      onHandleNext={form.create}
    >
      {form.hasFailed || config?.examples.length === 0 ? null : (
        <HotCases
          categories={config && [{ name: '', cases: config.examples.map(toCase) }]}
          hint="点击下方素材，查看灵感描述示例"
          cardSize={CARD_SIZE}
          onCasePress={(example) => exampleSheet.current?.show(example)}
        />
      )}
      {taskType === IMAGE_TO_VIDEO ? (
        <ImageInput
          value={material.images}
          onChange={(images) => changeMaterial({ images })}
          maxCount={config?.imageField?.multiple ? MAX_IMAGES : 1}
          placeholder="图片支持jpg/png格式，文件大小不超过10M"
        />
      ) : null}
      {taskType === FIRST_LAST_FRAME ? (
        <FrameInput
          headImage={material.images}
          tailImage={material.lastFrame}
          onHeadImageChange={(images) => changeMaterial({ images })}
          onTailImageChange={(lastFrame) => changeMaterial({ lastFrame })}
        />
      ) : null}
      <View style={styles.block}>
        <BlockHeading icon={PenLine} title="灵感描述" />
        <PromptEditor
          ref={editor}
          initialText={form.initialPrompt}
          placeholder={mode?.placeholder ?? config?.promptPlaceholder ?? ''}
          textLimit={AI_VIDEO_PROMPT_LIMIT}
          options={config?.directions ?? NO_DIRECTIONS}
          onChange={form.setPrompt}
          onQuickOptionSelect={form.applyDirection}
          imageUris={getImages(taskType, material).map(({ uri }) => uri)}
          taskType={taskType}
        />
      </View>
      {form.hasFailed ? (
        <LoadFailed isSection error={form.error} onRetry={form.reload} />
      ) : (
        <VideoSettings video={form.video} onModelChange={form.selectModel} onFieldChange={form.changeField} />
      )}
      {form.acceptsAudio ? <AudioInput value={material.audio} onChange={(audio) => changeMaterial({ audio })} /> : null}
      <MaterialDetailSheet ref={exampleSheet} taskType={taskType} onActionPress={applyExample} />
    </ToolPage>
  );
}

const NO_DIRECTIONS: readonly never[] = [];

const styles = StyleSheet.create({
  block: { gap: rpx(20) },
});
