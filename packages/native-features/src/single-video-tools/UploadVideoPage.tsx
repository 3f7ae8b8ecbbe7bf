import { settings } from 'platform/src/settings/settings';
import { type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import remakeTitle from '../assets/images/single-video/remix_title.webp';
import { AiStatement } from '../components/AiStatement';
import { Header } from '../components/Header';
import { Page } from '../components/Page';
import { useKeyboardHeightAboveInset } from '../components/sheets/useKeyboardHeight';
import { getUploadVideoConfig } from '../core/config';
import { RADII } from '../core/look';
import { openPage } from '../core/openPage';
import { rpx } from '../core/rpx';
import { useRouteParams } from '../core/useRouteParams';
import { SMART_PACKAGING } from '../creation/packagingRules';
import { EffectComparisonConfig } from '../creation-settings/effectComparisons';
import { PackagingVideoImport } from './packaging/PackagingVideoImport';
import { TitleBg } from './TitleBg';
import { REMAKE, Upload } from './Upload';
import { UploadButton } from './UploadButton';
import { VideoAlbumModal } from './VideoAlbumModal';
import { VideoComparisonView } from './VideoComparisonView';

/** By tool number. */
const TITLES = [
  '获取视频',
  '智能二创3.0',
  '文案提取',
  '遮盖去字幕',
  '智能包装2.0',
  '视频提取',
  '',
  '',
  '无痕去字幕',
  '智能去水印',
  '高燃混剪',
  '智能加水印',
  '智能去水印',
];

type UploadVideoPageProps = {
  /** Smart packaging also takes a link. */
  enablePackagingV2?: boolean;
  useLegacyPackagingUploadStyle?: boolean;
  hideBackground?: boolean;
  headerRight?: ReactElement;
  /** Takes the place of the title bar. */
  renderHeader?: ReactElement;
  titles?: readonly string[];
};

/** Where the tools for one video begin: the creator brings the video, and the tool's next page takes it. */
export function UploadVideoPage({
  enablePackagingV2 = false,
  useLegacyPackagingUploadStyle = false,
  hideBackground = false,
  headerRight,
  renderHeader,
  titles = TITLES,
}: UploadVideoPageProps) {
  const clipType = Number(useRouteParams<'clipType'>().clipType);
  const { pageBackgroundSource, pageBackgroundColor } = getUploadVideoConfig();
  return (
    <Page
      header={renderHeader ?? <Header title={titles[clipType] || '视频提取'} right={headerRight} />}
      source={hideBackground ? null : pageBackgroundSource}
      color={hideBackground ? '#1A1A1A' : pageBackgroundColor}
    >
      {enablePackagingV2 && clipType === SMART_PACKAGING ? (
        <PackagingVideoImport
          style={styles.page}
          useLegacyUploadStyle={useLegacyPackagingUploadStyle}
          onReady={({ videoUrl, source, duration, durationSeconds, faceImg }) =>
            openPage({
              pathname: '/(videoClip)/video-duplicate',
              params: { videoUrl, source, duration, durationSeconds, faceImg },
            })
          }
        >
          <AiStatement />
        </PackagingVideoImport>
      ) : (
        <VideoUpload clipType={clipType} />
      )}
    </Page>
  );
}

function VideoUpload({ clipType }: { clipType: number }) {
  const [link, setLink] = useState('');
  const [isAlbumOpen, setAlbumOpen] = useState(false);
  const openAlbum = () => setAlbumOpen(true);
  const keyboardHeight = useKeyboardHeightAboveInset();
  return (
    <View style={[styles.page, { paddingBottom: keyboardHeight }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {clipType === REMAKE ? <TitleBg uri={remakeTitle} /> : null}
        <Upload clipType={clipType} link={link} setLink={setLink} onUpload={openAlbum} containerStyle={styles.card} />
        <EffectComparison clipType={clipType} />
        <AiStatement model={clipType === REMAKE ? settings.remakeModel : undefined} />
      </ScrollView>
      <UploadButton clipType={clipType} link={link} onHandleUpload={openAlbum} />
      <VideoAlbumModal showVideoRoll={isAlbumOpen} setShowVideoRoll={setAlbumOpen} clipType={clipType} />
    </View>
  );
}

function EffectComparison({ clipType }: { clipType: number }) {
  const comparison = EffectComparisonConfig[clipType];
  const { effectComparisonHeight, effectComparisonPaddingBottom } = getUploadVideoConfig();
  if (!comparison) return null;
  const room = { height: rpx(effectComparisonHeight), paddingBottom: rpx(effectComparisonPaddingBottom) };
  return (
    <VideoComparisonView
      imageUrl={comparison.img}
      videoUrl={comparison.video}
      videoTitle={comparison.title}
      style={[styles.comparison, room]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: rpx(20), paddingBottom: rpx(30) },
  card: { marginTop: rpx(44) },
  comparison: { marginTop: rpx(20), paddingHorizontal: rpx(60), borderRadius: rpx(RADII.card) },
});
