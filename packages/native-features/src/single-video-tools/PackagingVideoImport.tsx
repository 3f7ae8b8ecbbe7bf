/*
 * Lets the user bring in one video by two routes that both end in `onReady`. A video picked in the
 * album goes to `onReady` directly, while a link is first checked for an address and then handed
 * to `extract` of `usePackagingVideoImport`. The tab, the link text and the album's visibility
 * live here, so the card, the button at the bottom and the modal work on the same state. The
 * status of the extraction chooses the button's text, blocks it while busy and brings up the
 * message about a video that is too long.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { useKeyboardHeightAboveInset } from '../components/sheets/useKeyboardHeight';
import { Text } from '../components/Text';
import { rpx } from '../core/rpx';
import { showToast } from '../core/toast';
import { SMART_PACKAGING } from '../creation/packagingRules';
import type { PackagingVideoInfo } from '../creation-settings/packaging/packagingVideo';
import { SubmitButton } from '../creation-settings/SubmitButton';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';
import { VideoAlbumModal } from '../media/VideoAlbumModal';
import { type ImportMode, PackagingUpload } from './PackagingUpload';
import { usePackagingVideoImport } from './usePackagingVideoImport';

/**
 * Given to the submit button as its `clipType`, whereas the album modal gets `SMART_PACKAGING`;
 * the two are not interchangeable.
 */
const VIDEO_EXTRACTION = 5;
/**
 * Indexed by the extraction status, so a new status needs an entry here.
 */
const BUTTON_TEXTS = { idle: '提取视频', busy: '正在提取…', failed: '重新提取', tooLong: '提取视频' };

/**
 * Looks for the scheme anywhere in the text and in either case, so a share message with words
 * before the address passes, while a bare domain doesn't.
 */
const hasAddress = (text: string) => /https?:\/\//i.test(text);

type PackagingVideoImportProps = {
  onReady: (video: PackagingVideoInfo) => void;
  style?: StyleProp<ViewStyle>;
  /** Stands below the card and scrolls with it. */
  children?: ReactNode;
};

/** Brings one video into smart packaging, from the album or by a share link. */
export function PackagingVideoImport({ onReady, style, children }: PackagingVideoImportProps) {
  const [mode, setMode] = useState<ImportMode>('local');
  const [isAlbumOpen, setAlbumOpen] = useState(false);
  const [link, setLink] = useState('');
  const { state, extract, reset } = usePackagingVideoImport(onReady);
  const keyboardHeight = useKeyboardHeightAboveInset();
  const openAlbum = () => setAlbumOpen(true);

  // Runs as the submit button's `onBeforeSubmit`. It returns whether the link has an address and
  // shows a toast if not; blank text doesn't get this far, since it disables the button.
  function checkLink() {
    if (!hasAddress(link)) showToast('请粘贴正确的链接');
    return hasAddress(link);
  }
  return (
    <View style={[style, { paddingBottom: keyboardHeight }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <PackagingUpload
          inputMode={mode}
          onInputModeChange={setMode}
          onUpload={openAlbum}
          link={link}
          setLink={(text) => {
            // Editing the link drops the outcome of the previous one, so that a retry text or a
            // length message doesn't refer to text that has since changed. Pasting and clearing
            // pass through here too.
            reset();
            setLink(text);
          }}
        />
        {state.status === 'tooLong' ? (
          <Text accessibilityRole="alert" style={styles.error}>{`视频时长超出${state.limit}分钟，请重新选取`}</Text>
        ) : null}
        {children}
      </ScrollView>
      {mode === 'link' ? (
        <SubmitButton
          clipType={VIDEO_EXTRACTION}
          submitText={BUTTON_TEXTS[state.status]}
          bottonWidth={rpx(606)}
          disabled={state.status === 'busy' || link.trim() === ''}
          onBeforeSubmit={checkLink}
          onHandleNext={() => extract(link)}
        />
      ) : (
        <RequestPhotoPermission
          permission="videoRead"
          showAuthorizationPrompt
          accessibilityRole="button"
          style={styles.upload}
          onPress={openAlbum}
        >
          <LinearButton text="本地上传" width={rpx(606)} pressable={false} />
        </RequestPhotoPermission>
      )}
      <VideoAlbumModal
        showVideoRoll={isAlbumOpen}
        setShowVideoRoll={setAlbumOpen}
        clipType={SMART_PACKAGING}
        onVideoSelected={onReady}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: rpx(30), paddingBottom: rpx(30) },
  error: { paddingTop: rpx(24), fontSize: rpx(28), lineHeight: rpx(40), textAlign: 'center', color: '#FF665E' },
  upload: { alignSelf: 'center', paddingVertical: rpx(20) },
});
