import { ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../components/Page';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { getUploadVideoConfig } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { TASK_TYPES } from '../../core/tools';
import { getAccentColor } from '../../creation-settings/accentColor';
import { DeduplicationV2Panel } from '../../creation-settings/packaging/DeduplicationV2Panel';
import { SubmitButton } from '../../creation-settings/SubmitButton';
import { ImportSheet } from './ImportSheet';
import { PackagingVideoPreview, previewTile } from './PackagingVideoPreview';
import { useVideoDuplicate } from './useVideoDuplicate';

/** 智能包装: a video and its packaging settings. */
export function VideoDuplicateV2Pre() {
  const page = useVideoDuplicate();
  const { video, packaging, isImporting } = page;
  return (
    <Page title="智能包装2.0" source={getUploadVideoConfig().pageBackgroundSource}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.media}>
          {/* Hidden during an import, which needs the phone's video decoder. */}
          {video.videoUrl && !isImporting ? (
            <PackagingVideoPreview uri={video.videoUrl} faceImg={video.faceImg} onReady={page.setDuration} />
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
          taskType={TASK_TYPES.PACKAGING}
          submitText="一键智能包装"
          bottonWidth={rpx(606)}
          disabled={!page.canSubmit}
          onBeforeSubmit={page.check}
          onHandleNext={page.submit}
        />
      )}
      <ImportSheet visible={isImporting} onClose={page.closeImport} onReady={page.replaceVideo} />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: rpx(24), paddingBottom: rpx(24) },
  media: { alignItems: 'center', paddingTop: rpx(20) },
  noVideo: { fontSize: rpx(TEXT_SIZES.small), color: COLORS.quietText },
  replace: { height: rpx(80), justifyContent: 'center', paddingHorizontal: rpx(40) },
  replaceText: { fontSize: rpx(TEXT_SIZES.body) },
  panel: {
    paddingHorizontal: rpx(20),
    paddingVertical: rpx(24),
    borderRadius: rpx(RADII.panel),
    backgroundColor: COLORS.panel,
  },
});
