import type { TaskSummary } from '../creation/submittedForms';
import type { VideoTaskHandOff } from '../creation/useVideoTaskStore';
import { addAttachments, type CreativeAttachment } from '../creative-description/attachments';
import { CREATIVE_TEXT_LIMIT, isCreativeTextOverLimit } from '../creative-description/creativeTextLimit';
import type { MediaKind } from '../media/mediaKinds';
import { parseShopPreviewItem } from '../product-videos/shopPreviewItem';
import { findChoiceProblem, toModelOptions, type VideoChoice } from '../video-models/videoChoice';

/** What the user has written for one kind of drama. */
export type DramaDraft = {
  text: string;
  attachments: readonly CreativeAttachment[];
  /** The name of the style whose text the user has taken. */
  styleName?: string;
  /** Goes before that of the kind of drama. */
  taskType?: number;
};

export const EMPTY_DRAFT: DramaDraft = { text: '', attachments: [] };

export type DramaParams = Partial<Record<'item' | 'clipType' | 'storyStyle', string>>;

const UNKNOWN = { originUri: '', width: 0, height: 0, duration: 0, size: 0 };

/** What the page starts with: the example that the user came from, or what the service tells of a former task. */
export function startDraft({ item, clipType }: DramaParams, told?: TaskSummary): DramaDraft {
  const { prompt, effectiveClipType } = parseShopPreviewItem(item, clipType);
  const files = (told?.files ?? []).map((file) => ({ ...UNKNOWN, ...file, mediaType: file.file_type }));
  return {
    text: told?.texts.创意描述 ?? prompt,
    attachments: addAttachments([], files),
    taskType: effectiveClipType || undefined,
  };
}

/** Editors put word joiners around what is mentioned. */
const toPrompt = (description: string) => description.replaceAll('\u2060', '').trim();

/** What the user still has to do before the drama can be made. */
export function findShortDramaProblem(description: string, choice: VideoChoice | undefined) {
  if (!toPrompt(description)) return '请填写创意描述';
  if (isCreativeTextOverLimit(description)) return `创意描述不超过 ${CREATIVE_TEXT_LIMIT} 字`;
  return findChoiceProblem(choice);
}

/** The drama that was asked for, as batch upload takes it, which makes the task of it. */
export function buildDramaHandOff(
  taskType: number,
  { text: description, attachments }: DramaDraft,
  choice: VideoChoice,
): VideoTaskHandOff {
  const prompt = toPrompt(description);
  const getAddresses = (kind: MediaKind) =>
    attachments.filter(({ file_type }) => file_type === kind).map(({ uri }) => uri);
  const files = attachments.map(({ id, uri, filename, file_type, cover_uri }) => ({
    ...{ id, uri, filename, file_type },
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
        image_urls: getAddresses('image'),
        audio_urls: getAddresses('audio'),
        video_urls: getAddresses('video'),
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
