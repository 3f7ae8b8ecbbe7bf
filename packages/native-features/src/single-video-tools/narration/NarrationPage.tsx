import { type ReactElement, useState } from 'react';
import { StyleSheet } from 'react-native';
import { pressBack } from '../../components/Header';
import { Page } from '../../components/Page';
import { getOverseaNarrationConfig } from '../../components/pageConfig';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { rpx } from '../../core/theme/rpx';
import { TASK_TYPES } from '../../core/tools';
import { PreviewVideo } from '../PreviewVideo';
import { UploadMore } from '../UploadMore';
import { NARRATION_NAME, NarrationSteps } from './NarrationSteps';

type NarrationPageProps = {
  hideBackground?: boolean;
  headerRight?: ReactElement;
  /** Task type if the route has none. */
  defaultClipType?: number;
};

/** 智能旁白: picks a finished video. */
export function NarrationPage({
  hideBackground,
  headerRight,
  defaultClipType = TASK_TYPES.NARRATION,
}: NarrationPageProps) {
  const taskType = Number(useRouteParams<'clipType'>().clipType ?? defaultClipType);
  const [isAlbumOpen, setAlbumOpen] = useState(false);
  const { renderHeader, pageBackgroundSource } = getOverseaNarrationConfig();
  return (
    <Page
      header={renderHeader({ title: NARRATION_NAME, onBack: pressBack, right: headerRight })}
      source={hideBackground ? null : pageBackgroundSource}
    >
      <NarrationSteps />
      <PreviewVideo needScroll={false} usePlainButton submitText={NARRATION_NAME} onSucess={() => setAlbumOpen(true)}>
        <UploadMore
          taskType={taskType}
          showVideoRoll={isAlbumOpen}
          setShowVideoRoll={setAlbumOpen}
          videoTipText="单击可播放查看视频"
          containerStyle={styles.import}
        />
      </PreviewVideo>
    </Page>
  );
}

const styles = StyleSheet.create({ import: { flex: 1, marginHorizontal: rpx(20), marginTop: rpx(26) } });
