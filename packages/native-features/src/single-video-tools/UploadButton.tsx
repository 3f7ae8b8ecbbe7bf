/*
 * Offers the action that fits the tool: extraction from a link, or a pair of buttons for the album
 * and for moving to the extraction tool. Extraction runs through `useVideoExtraction`, which can
 * open a confirmation dialog; confirming it continues with `extractAnyway`.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { getUploadVideoConfig } from '../core/config';
import type { SheetHandle } from '../core/config.types';
import { openPage } from '../core/navigation/openPage';
import { rpx } from '../core/theme/rpx';
import { TASK_TYPES } from '../core/tools';
import { SubmitButton } from '../creation-settings/SubmitButton';
import { AlbumButton } from './AlbumImportArea';
import { ForeignLinkDialog } from './ForeignLinkDialog';
import { useVideoExtraction } from './useVideoExtraction';

type UploadButtonProps = { taskType: number; link: string; onHandleUpload: () => void };

/** The buttons below an import card. */
export const UploadButton = ({ taskType, link, onHandleUpload }: UploadButtonProps) =>
  taskType === TASK_TYPES.VIDEO_EXTRACTION ? (
    <ExtractButton link={link} />
  ) : (
    <UploadOrExtract onUpload={onHandleUpload} />
  );

function ExtractButton({ link }: { link: string }) {
  const dialog = useRef<SheetHandle>(null);
  // The callback reads the ref only when it is called, because the dialog below isn't mounted yet
  // during the first render. `check` runs before the submit and `extract` after it, while
  // `extractAnyway` is reached only by confirming the dialog.
  const { check, extract, extractAnyway } = useVideoExtraction(link, () => dialog.current?.show());
  return (
    <>
      <SubmitButton
        taskType={TASK_TYPES.VIDEO_EXTRACTION}
        submitText="提取视频"
        onBeforeSubmit={check}
        onHandleNext={extract}
      />
      <ForeignLinkDialog ref={dialog} onConfirm={extractAnyway} />
    </>
  );
}

/** 提取视频 is for videos that are not on the phone yet. */
function UploadOrExtract({ onUpload }: { onUpload: () => void }) {
  // The two colors form a gradient; equal values give a flat button. Each default applies on its
  // own, so a config that sets light colors should set the text color too.
  const { secondaryButtonColors = ['#341C63', '#341C63'], secondaryButtonTextColor = '#fff' } = getUploadVideoConfig();
  return (
    <View style={styles.row}>
      <LinearButton
        text="提取视频"
        width={rpx(332)}
        colors={secondaryButtonColors}
        textStyle={{ color: secondaryButtonTextColor }}
        onPress={() =>
          openPage({ pathname: '/(videoClip)/uploadVideo', params: { clipType: TASK_TYPES.VIDEO_EXTRACTION } })
        }
      />
      <AlbumButton width={rpx(332)} onPress={onUpload} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: rpx(22) },
});
