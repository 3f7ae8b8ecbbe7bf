/*
 * Lays out a page with a video, its settings and a submit button below them. The caller can
 * replace the title, video and settings with `children`, and can choose between a scrolling and a
 * fixed body. Either kind of button ends in `onSucess`, which gets the video's data back together
 * with the kind of submit. With neither a video nor `children` there is nothing to submit, and the
 * button is left out.
 */
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useCanScroll } from '../components/dragGrid/useCanScroll';
import { LinearButton } from '../components/LinearButton';
import { overridable } from '../components/overrides';
import { Preview } from '../components/video/Preview';
import { rpx } from '../core/theme/rpx';
import { SubmitButton } from '../creation-settings/SubmitButton';
import type { SubmitKind, SubmitPressOptions } from '../creation-settings/useSubmitPress';
import { TitleBg } from './TitleBg';

/** Lets the content reach its full height first. */
const SCROLL_DELAY_MS = 100;

type VideoInfo = { videoUrl?: string; duration?: string; faceImg?: string };

type PreviewVideoProps = VideoInfo &
  Pick<SubmitPressOptions, 'taskType' | 'onBeforeSubmit'> & {
    titleImgUrl?: PictureProps['source'];
    submitText: string;
    /**
     * The plain button reports `'primary'`; `SubmitButton` passes on the kind it calls its handler
     * with.
     */
    onSucess: (video: VideoInfo, kind: SubmitKind) => void;
    /** Renders the settings below the video. */
    reCreateSettingNode?: () => ReactElement;
    /** Replace the title and the video. */
    children?: ReactNode;
    needScroll?: boolean;
    /**
     * Has an effect only while `needScroll` is on, since the fixed body ignores it.
     */
    needScrollToEnd?: boolean;
    /** A button that calls `onSucess` at once, without `onBeforeSubmit` and the login. */
    usePlainButton?: boolean;
  };

/** The layout of a tool's page: its video and settings, and the submit button. */
export const PreviewVideo = overridable('PreviewVideo', DefaultPreviewVideo);

/**
 * Has to stay a function declaration: `overridable` reads it above this point while the module
 * loads, and a `const` would not be initialized yet.
 */
function DefaultPreviewVideo({
  titleImgUrl,
  videoUrl,
  duration,
  faceImg,
  taskType,
  submitText,
  onBeforeSubmit,
  onSucess,
  reCreateSettingNode,
  children,
  needScroll = true,
  needScrollToEnd = false,
  usePlainButton = false,
}: PreviewVideoProps) {
  const { width: windowWidth } = useWindowDimensions();
  // Given `children`, the settings callback is not called at all. Otherwise it runs only once
  // there is a `videoUrl`, so settings don't appear without their video.
  const body = children ?? (
    <>
      {titleImgUrl ? <TitleBg uri={titleImgUrl} /> : null}
      {videoUrl ? (
        <>
          <Preview videoUrl={videoUrl} duration={duration} faceImg={faceImg} />
          {reCreateSettingNode?.()}
        </>
      ) : null}
    </>
  );
  const submit = (kind: SubmitKind) => onSucess({ videoUrl, duration, faceImg }, kind);
  // Leaves 20 units at each side, within 300 to 710. In rpx units, a window of 750 gives 710, one
  // of 600 gives 560, and one of 200 gives 300, wider than the window.
  const buttonWidth = Math.min(rpx(710), Math.max(windowWidth - rpx(40), rpx(300)));

  return (
    <View style={styles.fill}>
      {needScroll ? (
        <ScrollingBody startsAtEnd={needScrollToEnd}>{body}</ScrollingBody>
      ) : (
        <View style={styles.fill}>{body}</View>
      )}
      {!videoUrl && !children ? null : usePlainButton ? (
        <View style={styles.plainButton}>
          <LinearButton text={submitText} width={buttonWidth} onPress={() => submit('primary')} />
        </View>
      ) : (
        <SubmitButton
          taskType={taskType}
          submitText={submitText}
          bottonWidth={buttonWidth}
          onBeforeSubmit={onBeforeSubmit}
          onHandleNext={submit}
        />
      )}
    </View>
  );
}

function ScrollingBody({ startsAtEnd, children }: { startsAtEnd: boolean; children: ReactNode }) {
  const scroll = useRef<ScrollViewInstance>(null);
  // Scrolls once after mounting, and again only if `startsAtEnd` turns on later; content that
  // grows afterwards doesn't move the view. The cleanup cancels a scroll still pending when the
  // page closes.
  useEffect(() => {
    if (!startsAtEnd) return;
    const timer = setTimeout(() => scroll.current?.scrollToEnd(), SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [startsAtEnd]);
  return (
    <ScrollView ref={scroll} scrollEnabled={useCanScroll()} showsVerticalScrollIndicator={false} style={styles.fill}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  plainButton: { alignItems: 'center', paddingVertical: rpx(20) },
});
