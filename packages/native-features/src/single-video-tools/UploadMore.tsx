/*
 * Shows an import area for a tool that takes one video or several. Picked videos come from
 * `VideoStore`, and as soon as there are some, a grid with their total duration replaces the empty
 * area. Whether the tool takes a single video decides which album modal is mounted, which tips
 * appear and whether the store is read at all. The album's visibility is kept here unless the page
 * passes its own state.
 */
import { Picture } from 'platform/src/picture/Picture';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStore } from 'zustand';
import importImage from '../assets/images/batch-upload/import_video.webp';
import { overridable } from '../components/overrides';
import { Text } from '../components/Text';
import { getMaxVideoMinutes, MAX_VIDEOS, MIN_VIDEOS } from '../core/storage/mediaLimits';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getTool, TASK_TYPES } from '../core/tools';
import { MultiVideoAlbumModal } from '../media/MultiVideoAlbumModal';
import { getTotalMinutes, getTotalSeconds, isTooLong } from '../media/pickedVideoChecks';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { VideoGrid } from '../media/VideoGrid';
import { type StoredVideo, VideoStore } from '../media/VideoStore';
import { VideoAlbumModal } from './VideoAlbumModal';

type UploadMoreProps = {
  taskType: number;
  containerStyle?: StyleProp<ViewStyle>;
  videoTipText?: string;
  /** For pages that also open the album themselves. */
  showVideoRoll?: boolean;
  /**
   * Pass it together with `showVideoRoll`. Each falls back separately, so with only one of them
   * the press would change a state that the modal doesn't read.
   */
  setShowVideoRoll?: (isOpen: boolean) => void;
};

const FINISHED_VIDEO_TIP = '请选择一个已经剪辑好的高燃混剪视频';
/**
 * Tools without an entry get no tip of their own, only the general one about the number of videos
 * if they take several.
 */
const TIPS: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.HIGH_MIX]: '请按顺序上传短剧原片视频',
  [TASK_TYPES.ORIGINAL_NARRATION]: '请上传短剧原片视频,前20s需要有字幕',
  [TASK_TYPES.NARRATION]: FINISHED_VIDEO_TIP,
  [TASK_TYPES.OVERSEAS_NARRATION]: FINISHED_VIDEO_TIP,
};

/**
 * One shared array, because the selector below must return the same reference each time. A new
 * `[]` per call would look like a changed store value and cause needless renders or even a render
 * loop.
 */
const NO_VIDEOS: readonly StoredVideo[] = [];

/** Imports the videos of a tool from the album, and shows them. */
export const UploadMore = overridable('UploadMore', DefaultUploadMore);

/**
 * Must remain a hoisted function declaration, since `overridable` above uses it while the module
 * is still loading.
 */
function DefaultUploadMore({
  taskType,
  containerStyle,
  videoTipText = '单击可以播放查看视频，长按可拖动改变顺序',
  showVideoRoll,
  setShowVideoRoll,
}: UploadMoreProps) {
  // A task type that `getTool` doesn't know counts as a tool for several videos.
  const isSingleVideo = getTool(taskType)?.input === 'video';
  // The store can contain videos from a page below, of a tool for several videos.
  const videos = useStore(VideoStore, ({ videoStoreList }) => (isSingleVideo ? NO_VIDEOS : videoStoreList));
  const [isOpen, setOpen] = useState(false);
  // Built once and spread into whichever modal is mounted, so both take the same three props.
  // `openAlbum` goes through it too and thus works with the page's state as well as with the local
  // one.
  const album = { taskType, showVideoRoll: showVideoRoll ?? isOpen, setShowVideoRoll: setShowVideoRoll ?? setOpen };
  const openAlbum = () => album.setShowVideoRoll(true);

  // The filter removes the `undefined` of a missing tip and the `false` of a single-video tool.
  // The texts serve as React keys below, so no two tips may be equal.
  const tips = [
    TIPS[taskType],
    !isSingleVideo && `批量导入多个视频，支持对${MIN_VIDEOS}-${MAX_VIDEOS}个视频进行处理`,
  ].filter((tip) => typeof tip === 'string');

  return (
    <View style={[styles.area, containerStyle]}>
      {videos.length > 0 ? (
        <>
          <VideoGrid onAdd={openAlbum} />
          <View style={styles.footer}>
            <Text style={[styles.tip, styles.caption]}>{videoTipText}</Text>
            <TotalDuration videos={videos} />
          </View>
        </>
      ) : (
        <RequestPhotoPermission permission="videoRead" showAuthorizationPrompt onPress={openAlbum} style={styles.empty}>
          <Picture source={importImage} style={styles.image} />
          <Text style={styles.title}>导入本地视频</Text>
          {tips.map((tip) => (
            <Text key={tip} style={styles.tip}>
              {tip}
            </Text>
          ))}
        </RequestPhotoPermission>
      )}
      {isSingleVideo ? <VideoAlbumModal {...album} /> : <MultiVideoAlbumModal {...album} />}
    </View>
  );
}

/**
 * Formats the total length and turns its background to the danger color when the videos are too
 * long.
 */
function TotalDuration({ videos }: { videos: readonly StoredVideo[] }) {
  const isOverLimit = isTooLong(videos);
  const seconds = getTotalSeconds(videos);
  // The limit appears only when it is exceeded and only in the minutes form: 45 minutes against a
  // limit of 30 reads 共计45/30分钟, and 20 minutes reads 共计20分钟. A total of 59 seconds is still given
  // in seconds, and 60 switches to minutes.
  const limit = isOverLimit ? `/${getMaxVideoMinutes()}` : '';
  return (
    <Text style={[styles.total, isOverLimit && styles.tooLong]}>
      共计{seconds < 60 ? `${seconds}秒` : `${getTotalMinutes(videos)}${limit}分钟`}
    </Text>
  );
}

const styles = StyleSheet.create({
  area: { padding: rpx(16), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: rpx(72), gap: rpx(12) },
  image: { width: rpx(200), height: rpx(168), marginBottom: rpx(16) },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.title), lineHeight: rpx(48), fontWeight: 'bold' },
  tip: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), textAlign: 'center' },
  footer: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), padding: rpx(8) },
  caption: { flex: 1, fontSize: rpx(TEXT_SIZES.badge), lineHeight: rpx(34), textAlign: 'left' },
  total: {
    paddingHorizontal: rpx(20),
    borderRadius: rpx(RADII.panel),
    overflow: 'hidden',
    color: COLORS.text,
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(48),
    backgroundColor: COLORS.selected,
  },
  tooLong: { backgroundColor: COLORS.danger },
});
