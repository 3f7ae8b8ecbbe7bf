import addWatermark from '../assets/images/home/ic_add_watermark.webp';
import aiGeneratedTweets from '../assets/images/home/ic_ai_generated_tweets.webp';
import ancientPoetry from '../assets/images/home/ic_ancient_poetry.webp';
import animal from '../assets/images/home/ic_animal.webp';
import batchCreation from '../assets/images/home/ic_batch_creation.webp';
import chatTweets from '../assets/images/home/ic_chat_tweets.webp';
import commentary from '../assets/images/home/ic_commentary.webp';
import coverSubtitles from '../assets/images/home/ic_cover_subtitles.png';
import deleteWatermark from '../assets/images/home/ic_delete_watermark.png';
import dramaHighMix from '../assets/images/home/ic_drama_high_mix.webp';
import dramaIntelligentNarration from '../assets/images/home/ic_drama_intelligent_narration.webp';
import dramaOriginalCommentary from '../assets/images/home/ic_drama_original_commentary.webp';
import health from '../assets/images/home/ic_health.webp';
import idiomStory from '../assets/images/home/ic_idiom_story.webp';
import intelligentCreation from '../assets/images/home/ic_intelligent_creation.webp';
import intelligentDubbing from '../assets/images/home/ic_intelligent_dubbing.webp';
import materia from '../assets/images/home/ic_materia.webp';
import novelRewrite from '../assets/images/home/ic_novel_rewrite.webp';
import overseaHighMix from '../assets/images/home/ic_oversea_high_mix.webp';
import overseaIntelligentNarration from '../assets/images/home/ic_oversea_intelligent_narration.webp';
import overseaOriginalCommentary from '../assets/images/home/ic_oversea_original_commentary.webp';
import peopleVideo from '../assets/images/home/ic_people_video.webp';
import scrollTweets from '../assets/images/home/ic_scroll_tweets.webp';
import seamlesslySubtitles from '../assets/images/home/ic_seamlessly_subtitles.png';
import slime from '../assets/images/home/ic_slime.webp';
import smartPackaging from '../assets/images/home/ic_smart_packaging.png';
import smartTitle from '../assets/images/home/ic_smart_title.webp';
import stickman from '../assets/images/home/ic_stickman.webp';
import textExtraction from '../assets/images/home/ic_text_extraction.png';
import videoExtraction from '../assets/images/home/ic_video_extraction.png';
import defaultIcon from '../assets/images/ic_default.webp';
import type { HomeToolItem } from '../core/api/systemApi';

/** Tool number → the picture that the app carries for it. */
export const TOOL_ICON_MAP: { [clipType: number]: typeof defaultIcon | undefined } = {
  1: intelligentCreation,
  2: textExtraction,
  3: coverSubtitles,
  4: smartPackaging,
  5: videoExtraction,
  6: intelligentDubbing,
  7: novelRewrite,
  8: seamlesslySubtitles,
  9: deleteWatermark,
  10: dramaHighMix,
  11: addWatermark,
  13: smartTitle,
  14: dramaOriginalCommentary,
  15: overseaOriginalCommentary,
  16: scrollTweets,
  17: chatTweets,
  18: aiGeneratedTweets,
  19: dramaIntelligentNarration,
  20: commentary,
  22: overseaHighMix,
  23: overseaIntelligentNarration,
  24: batchCreation,
  25: idiomStory,
  26: health,
  27: peopleVideo,
  28: ancientPoetry,
  29: stickman,
  30: animal,
  31: slime,
  35: materia,
  36: novelRewrite,
};

/** The service's picture of a tool, or else the app's own. */
export const resolveToolIcon = ({ tool_icon, clip_type }: Pick<HomeToolItem, 'tool_icon' | 'clip_type'>) =>
  tool_icon?.trim() ? { uri: tool_icon } : (TOOL_ICON_MAP[clip_type] ?? defaultIcon);
