import { useRef } from 'react';
import { useInitialParams } from '../account/useInitialParams';
import { CaseSheet } from '../components/hotCases/CaseSheet';
import type { ExampleSheetHandle } from '../components/hotCases/ExampleSheet';
import { HotCases } from '../components/hotCases/HotCases';
import { SegmentSwitch } from '../components/SegmentSwitch';
import { TopicTags } from '../components/TopicTags';
import { ToolPage } from '../creation-settings/ToolPage';
import { CreativeInputView } from '../creative-description/CreativeInputView';
import { DescriptionSheet, type DescriptionSheetHandle } from '../creative-description/DescriptionSheet';
import { DRAMA_SHOP } from '../product-videos/productTools';
import { VideoChoiceBlock } from '../video-models/VideoChoiceBlock';
import { toModelOptions } from '../video-models/videoChoice';
import type { DramaExample } from './shortDramaApi';
import type { DramaParams } from './shortDramaTask';
import { useShortDrama } from './useShortDrama';

/** Default `prompt_type` of the first mode, and of all others. */
const [COMIC, REAL_PEOPLE] = [2, 3];

const toCase = (example: DramaExample) => ({ ...example, label: example.title || example.hot_point });

/** AI短剧: creates a short drama from a description, which can mention attached files. */
export function ShortDramaHome() {
  const { initialParams, key } = useInitialParams<keyof DramaParams>();
  return <ShortDramaForm key={key} params={initialParams} />;
}

function ShortDramaForm({ params }: { params: DramaParams }) {
  const drama = useShortDrama(params);
  const { modes, mode, modeIndex, draft, change, changeText, video } = drama;
  const caseSheet = useRef<ExampleSheetHandle<ReturnType<typeof toCase>>>(null);
  const descriptionSheet = useRef<DescriptionSheetHandle>(null);
  return (
    <ToolPage
      title="AI 短剧"
      submitText="开始创作"
      // The modes contain the task type.
      disabled={(!video.choice && !video.hasFailed) || (!modes && !drama.hasFailed)}
      taskType={drama.taskType}
      onBeforeSubmit={drama.check}
      onHandleNext={drama.create}
    >
      {drama.hasFailed || (modes && modes.length < 2) ? null : (
        <SegmentSwitch
          segments={modes?.map(({ name }, id) => ({ id, name }))}
          selectedId={modeIndex}
          onSelect={drama.changeMode}
        />
      )}
      <HotCases
        // Another mode starts scrolled to its first example.
        key={modeIndex}
        categories={modes && [{ name: '', cases: mode?.example_video_list.map(toCase) ?? [] }]}
        // If the user collapses the examples in one drama tool, they are collapsed in both.
        collapsedStorage={DRAMA_SHOP.collapsedStorage}
        hasFailed={drama.hasFailed}
        onRetry={drama.reload}
        onCasePress={(example) => caseSheet.current?.show(example)}
      />
      <CreativeInputView
        // Each mode has its own undo history.
        key={`text ${modeIndex}`}
        enableAttachments
        value={draft.text}
        onChange={changeText}
        attachments={draft.attachments}
        onAttachmentsChange={(attachments) => change({ attachments })}
        invalidAttachmentIds={drama.invalidIds}
        placeholder="使用@可快速引用上传的文件，如：参考@视频1中的动作，生成@图片2和@图片3中的角色打斗的视频"
        onAIGenerate={() => descriptionSheet.current?.show(draft.text)}
      />
      <TopicTags
        tags={drama.hasFailed ? [] : modes && (mode?.video_style_list ?? [])}
        selectedId={mode?.video_style_list.find(({ name }) => name === draft.styleName)?.id}
        onTagPress={drama.toggleStyle}
      />
      <VideoChoiceBlock state={video} />
      <CaseSheet ref={caseSheet} onTry={({ prompt }) => prompt && changeText(prompt)} />
      <DescriptionSheet
        ref={descriptionSheet}
        title="生成创意描述"
        startText="生成"
        path="/api/task/creative/description/generate/stream"
        data={{
          prompt_type: mode?.prompt_type || (modeIndex === 0 ? COMIC : REAL_PEOPLE),
          story_style: draft.styleName,
          duration: (video.choice && toModelOptions(video.choice).duration) || undefined,
        }}
        source={{ title: '创意描述', placeholder: '可先输入创意描述，生成结果将参考此内容' }}
        onUse={changeText}
      />
    </ToolPage>
  );
}
