import { ScrollView, StyleSheet, View } from 'react-native';
import { Header } from '../../components/Header';
import { PageBackground } from '../../components/PageBackground';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { ViewContainer } from '../../components/ViewContainer';
import { getUploadVideoConfig } from '../../core/config';
import { rpx } from '../../core/rpx';
import { SMART_PACKAGING } from '../../creation/packagingRules';
import { SubmitButton } from '../SubmitButton';
import { DeduplicationV2Panel } from './DeduplicationV2Panel';
import { ImportWindow } from './ImportWindow';
import { getAccentColor } from './PackagingHeading';
import { PackagingVideoPreview, previewTile } from './PackagingVideoPreview';
import { useVideoDuplicate } from './useVideoDuplicate';

/** The last step before a video is packaged: which video, and how. */
export function VideoDuplicateV2Pre() {
  const page = useVideoDuplicate();
  const { video, packaging, isImporting } = page;
  return (
    <PageBackground source={getUploadVideoConfig().pageBackgroundSource}>
      <ViewContainer style={styles.page}>
        <Header title="智能包装2.0" />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <View style={styles.media}>
            {/* An open import needs the phone's video decoder for itself. */}
            {video.videoUrl && !isImporting ? (
              <PackagingVideoPreview uri={video.videoUrl} faceImg={video.faceImg} onReady={page.noteDuration} />
            ) : (
              <View style={previewTile}>
                <Text style={styles.noVideo}>请重新选择视频</Text>
              </View>
            )}
            <PressableDebounce accessibilityRole="button" style={styles.replace} onPress={page.openImport}>
              <Text style={[styles.replaceText, { color: getAccentColor() }]}>重新上传</Text>
            </PressableDebounce>
          </View>
          <View style={styles.panel}>
            <DeduplicationV2Panel
              config={packaging.config}
              state={packaging.state}
              dispatch={packaging.dispatch}
              loading={packaging.loading}
              topics={page.topics}
              onRetry={packaging.reload}
            />
          </View>
        </ScrollView>
        {isImporting ? null : (
          <SubmitButton
            clipType={SMART_PACKAGING}
            submitText="一键智能包装"
            bottonWidth={rpx(606)}
            disabled={!page.canSubmit}
            onBeforeSubmit={page.check}
            onHandleNext={page.submit}
          />
        )}
      </ViewContainer>
      <ImportWindow visible={isImporting} onClose={page.closeImport} onReady={page.replaceVideo} />
    </PageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: rpx(24), paddingBottom: rpx(24) },
  media: { alignItems: 'center', paddingTop: rpx(20) },
  noVideo: { fontSize: rpx(26), color: '#97A0A7' },
  replace: { height: rpx(80), justifyContent: 'center', paddingHorizontal: rpx(40) },
  replaceText: { fontSize: rpx(28) },
  panel: { paddingHorizontal: rpx(20), paddingVertical: rpx(24), borderRadius: rpx(24), backgroundColor: '#1D1E22' },
});
