import { type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useKeyboardHeightAboveInset } from '../../components/sheets/useKeyboardHeight';
import { Text } from '../../components/Text';
import { getMaxVideoMinutes } from '../../core/storage/mediaLimits';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { getSingleSubmitButtonWidth, SubmitButton } from '../../creation-settings/SubmitButton';
import { AlbumButton } from '../AlbumImportArea';
import type { ImportMode } from '../ImportCard';
import type { PackagingVideoImportResult } from '../importLinkedVideo';
import { VideoAlbumModal } from '../VideoAlbumModal';
import { PackagingUpload } from './PackagingUpload';
import { usePackagingVideoImport } from './usePackagingVideoImport';

const BUTTON_TEXTS = { idle: '提取视频', busy: '正在提取…', failed: '重新提取' };

type PackagingVideoImportProps = {
  onReady: (video: PackagingVideoImportResult) => void;
  style?: StyleProp<ViewStyle>;
  /** The card looks like those of the other tools. */
  useLegacyUploadStyle?: boolean;
  /** Scrolls with the card, below it. */
  children?: ReactNode;
};

/** Imports a video for smart packaging, from the album or a share link. */
export function PackagingVideoImport({
  onReady,
  style,
  useLegacyUploadStyle = false,
  children,
}: PackagingVideoImportProps) {
  const [mode, setMode] = useState<ImportMode>('local');
  const [isAlbumOpen, setAlbumOpen] = useState(false);
  const [link, setLink] = useState('');
  const [durationError, setDurationError] = useState('');
  const { status, extract, cancel } = usePackagingVideoImport(acceptIfShort);
  const keyboardHeight = useKeyboardHeightAboveInset();
  const { width: windowWidth } = useWindowDimensions();
  const buttonWidth = useLegacyUploadStyle ? getSingleSubmitButtonWidth(rpx, windowWidth) : rpx(606);

  function acceptIfShort(video: PackagingVideoImportResult) {
    const maxMinutes = getMaxVideoMinutes();
    const isTooLong = maxMinutes !== undefined && video.durationSeconds > maxMinutes * 60;
    setDurationError(isTooLong ? `视频时长超出${maxMinutes}分钟，请重新选取` : '');
    if (!isTooLong) onReady(video);
  }

  function checkLink() {
    const hasUrl = /https?:\/\//i.test(link);
    if (!hasUrl) showToast('请粘贴正确的链接');
    return hasUrl;
  }

  return (
    <View style={[style, { paddingBottom: keyboardHeight }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingHorizontal: rpx(useLegacyUploadStyle ? 20 : 30) }]}
      >
        <PackagingUpload
          useLegacyUploadStyle={useLegacyUploadStyle}
          inputMode={mode}
          onInputModeChange={(next) => {
            cancel();
            setMode(next);
          }}
          onUpload={() => setAlbumOpen(true)}
          link={link}
          setLink={(text) => {
            cancel();
            setDurationError('');
            setLink(text);
          }}
        />
        {durationError ? (
          <Text accessibilityRole="alert" style={styles.error}>
            {durationError}
          </Text>
        ) : null}
        {children}
      </ScrollView>
      {mode === 'link' ? (
        <SubmitButton
          taskType={TASK_TYPES.VIDEO_EXTRACTION}
          submitText={BUTTON_TEXTS[status]}
          bottonWidth={buttonWidth}
          disabled={status === 'busy' || link.trim() === ''}
          onBeforeSubmit={checkLink}
          onHandleNext={() => {
            setDurationError('');
            void extract(link);
          }}
        />
      ) : (
        <AlbumButton width={buttonWidth} onPress={() => setAlbumOpen(true)} />
      )}
      <VideoAlbumModal
        showVideoRoll={isAlbumOpen}
        setShowVideoRoll={setAlbumOpen}
        taskType={TASK_TYPES.PACKAGING}
        onVideoSelected={acceptIfShort}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: rpx(20), paddingBottom: rpx(30) },
  error: {
    paddingTop: rpx(24),
    fontSize: rpx(TEXT_SIZES.body),
    lineHeight: rpx(40),
    textAlign: 'center',
    color: COLORS.danger,
  },
});
