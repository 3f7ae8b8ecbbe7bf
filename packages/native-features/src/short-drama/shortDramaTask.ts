import type { TaskSummary } from '../creation/submittedForms';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import { addAttachments, type CreativeAttachment } from '../creative-description/attachments';
import { CREATIVE_TEXT_LIMIT, isCreativeTextOverLimit } from '../creative-description/creativeTextLimit';
import type { MediaKind } from '../media/mediaKinds';
import { parseShopPreviewItem } from '../product-videos/shopPreviewItem';
import { findChoiceProblem, toModelOptions, type VideoChoice } from '../video-models/videoChoice';

/** The user's input for one mode. */
export type DramaDraft = {
  text: string;
  attachments: readonly CreativeAttachment[];
  styleName?: string;
  /** Replaces the task type of the mode. */
  taskType?: number;
};

export const EMPTY_DRAFT: DramaDraft = { text: '', attachments: [] };

export type DramaParams = Partial<Record<'item' | 'clipType' | 'storyStyle', string>>;

const UNKNOWN_METADATA = { originUri: '', width: 0, height: 0, duration: 0, size: 0 };

/** Starts with the example in the page's parameters, or with the summary of a task to retry. */
export function createInitialDraft({ item, clipType }: DramaParams, summary?: TaskSummary): DramaDraft {
  const { prompt, effectiveClipType } = parseShopPreviewItem(item, clipType);
  const files = (summary?.files ?? []).map((file) => ({ ...UNKNOWN_METADATA, ...file, mediaType: file.file_type }));
  return {
    text: summary?.texts.创意描述 ?? prompt,
    attachments: addAttachments([], files),
    taskType: effectiveClipType || undefined,
  };
}

/** Removes the word joiners that the editor puts around mentions. */
const toPrompt = (description: string) => description.replaceAll('\u2060', '').trim();

/** Returns the first problem with the form, or undefined. */
export function findShortDramaProblem(description: string, choice: VideoChoice | undefined) {
  if (!toPrompt(description)) return '请填写创意描述';
  if (isCreativeTextOverLimit(description)) return `创意描述不超过 ${CREATIVE_TEXT_LIMIT} 字`;
  return findChoiceProblem(choice);
}

/** The task in the format of batch upload, which uploads the files and creates the task. */
export function buildDramaHandOff(
  taskType: number,
  { text: description, attachments }: DramaDraft,
  choice: VideoChoice,
): VideoTaskHandOff {
  const prompt = toPrompt(description);
  const getUris = (kind: MediaKind) => attachments.filter(({ file_type }) => file_type === kind).map(({ uri }) => uri);
  const files = attachments.map(({ id, uri, filename, file_type, cover_uri }) => ({
    id,
    uri,
    filename,
    file_type,
    ...(cover_uri && { cover_uri }),
  }));
  return {
    videoUrls: attachments.map(({ uri }) => uri),
    params: {
      taskType,
      extraData: {
        isAiTemplate: true,
        创意描述: prompt,
        ...(files.length > 0 && { files }),
        image_urls: getUris('image'),
        audio_urls: getUris('audio'),
        video_urls: getUris('video'),
        ai_short_story_options: {
          prompt,
          model_options: toModelOptions(choice),
          video_count: choice.params.videoCount,
        },
      },
    },
    extra: JSON.stringify({ from: 'shortDrama' }),
  };
}
