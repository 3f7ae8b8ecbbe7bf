import { useRef, useState } from 'react';
import { withLoadingCard } from '../../components/loading/loadingCard';
import { getVideoResultConfig } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { showToast } from '../../core/toast';
import { VIDEO_GRADES, type VideoRating, VideoRatingSheet } from './VideoRatingSheet';

/** Keeps the rating of a video until it has been submitted. The page renders `ratingSheet`. */
export function useVideoRating(videoId: string, onHide: () => void) {
  const { submitCommentApi, ratingGradient, ratingActiveBackgroundColor } = getVideoResultConfig();
  const sheet = useRef<SheetHandle>(null);
  const [rating, setRating] = useState<VideoRating>('');
  const [remark, setRemark] = useState('');

  async function submit() {
    const comment_level = VIDEO_GRADES.find(({ value }) => value === rating)?.level;
    if (!comment_level) return showToast('请选择评价');
    if (!videoId) return showToast('视频ID为空，无法提交评价');
    if (!submitCommentApi) return showToast('评价提交失败，请重试');
    try {
      const comment = { video_id: videoId, comment: remark.trim(), comment_level };
      await withLoadingCard('评价提交中', () => submitCommentApi(comment));
      sheet.current?.hide();
      setRating('');
      setRemark('');
      showToast('评价已提交，感谢反馈');
    } catch (error) {
      console.warn('The rating could not be submitted', error);
      showToast('评价提交失败，请重试');
    }
  }

  const ratingSheet = (
    <VideoRatingSheet
      sheetRef={sheet}
      videoId={videoId}
      rating={rating}
      remark={remark}
      onRatingChange={setRating}
      onRemarkChange={setRemark}
      onSubmit={submit}
      onHide={onHide}
      gradientColors={ratingGradient}
      activeOptionBackgroundColor={ratingActiveBackgroundColor}
    />
  );
  return { ratingSheet, openRating: () => sheet.current?.show() };
}
