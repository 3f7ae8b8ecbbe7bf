import { type Ref, useState } from 'react';
import { LongTextField } from '../../components/LongTextField';
import { SectionHeading } from '../../components/SectionHeading';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { StreamedTextSheet } from '../../components/streamedText/StreamedTextSheet';
import { uploadImages } from '../../creative-description/uploadImages';
import { useOSSUpload } from '../../transfer/useOSSUpload';

export type PromptPolishHandle = { show: (prompt: string) => void; hide: () => void };

type PromptPolishSheetProps = {
  ref?: Ref<PromptPolishHandle>;
  limit: number;
  taskType: number;
  /** The images that the prompt refers to. */
  imageUris: readonly string[];
  onUse: (prompt: string) => void;
};

/** Rewrites a prompt with AI, for video models. */
export function PromptPolishSheet({ ref, limit, taskType, imageUris, onUse }: PromptPolishSheetProps) {
  const [prompt, setPrompt] = useState('');
  const { handleUpload } = useOSSUpload();
  const { sheet } = useForwardedSheet(ref, setPrompt);

  return (
    <StreamedTextSheet
      ref={sheet}
      title="AI 润色"
      closeLabel="关闭润色"
      resultName="润色结果"
      hint="点击生成后查看润色结果"
      startText="点击进行 AI 优化"
      runningText="正在润色…"
      request={{
        path: '/api/task/ai/video/prompt/polish/stream',
        failureText: '润色失败，请重试',
        getData: async (signal) => ({
          text: prompt,
          image_urls: await uploadImages(imageUris, handleUpload, signal),
          task_type: String(taskType),
        }),
      }}
      canStart={prompt.trim() !== '' && prompt.length <= limit}
      limit={limit}
      onUse={onUse}
    >
      <SectionHeading title="原提示词" />
      <LongTextField
        text={prompt}
        limit={limit}
        name="原提示词"
        placeholder="可先编辑原提示词，再进行 AI 优化"
        height={220}
        onChange={setPrompt}
      />
    </StreamedTextSheet>
  );
}
