import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LinearButton } from '../../components/LinearButton';
import { RemotePicture } from '../../components/RemotePicture';
import { RootSheet } from '../../components/sheets/RootSheet';
import { sheetBackground } from '../../components/sheets/SheetLayer';
import { Text } from '../../components/Text';
import { VideoPlayerController } from '../../components/video/VideoPlayerController';
import type { AIVideoExample } from '../../core/api/videoModelApi';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { CLIP_TYPE_TO_TASK_TYPE } from '../videoFields';

const { IMAGE_TO_VIDEO, FIRST_LAST_FRAME } = CLIP_TYPE_TO_TASK_TYPE;

export type MaterialDetailHandle = { show: (example: AIVideoExample) => void; hide: () => void };

type MaterialDetailSheetProps = {
  ref?: Ref<MaterialDetailHandle>;
  taskType?: number;
  /** The page takes over what it likes, and closes the sheet. */
  onActionPress?: (example: AIVideoExample) => void;
};

function getReferences(taskType: number, { cover_url, first_frame_url, last_frame_url }: AIVideoExample) {
  if (taskType === IMAGE_TO_VIDEO) return [cover_url];
  return taskType === FIRST_LAST_FRAME ? [first_frame_url, last_frame_url] : [];
}

/** How an example was made, and what became of it. */
export function MaterialDetailSheet({ ref, taskType = IMAGE_TO_VIDEO, onActionPress }: MaterialDetailSheetProps) {
  const sheet = useRef<SheetHandle>(null);
  const { top, bottom } = useSafeAreaInsets();
  const [example, setExample] = useState<AIVideoExample>();
  useImperativeHandle(ref, () => ({
    show(next) {
      setExample(next);
      sheet.current?.show();
    },
    hide: () => sheet.current?.hide(),
  }));

  const references = example ? getReferences(taskType, example) : [];
  return (
    <RootSheet ref={sheet} canDragClosed dragsByContent topGap={top + rpx(60)} panelStyle={sheetBackground}>
      {example ? (
        <View style={[styles.sheet, { paddingBottom: bottom + rpx(24) }]}>
          <View style={styles.content}>
            {references.length > 0 ? (
              <View style={styles.section}>
                <Text style={styles.title}>参考图</Text>
                <View style={styles.references}>
                  {references.map((address, place) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: the first and the last frame may be the same
                    <View key={place} style={styles.reference}>
                      <RemotePicture address={address} width={REFERENCE} />
                    </View>
                  ))}
                </View>
              </View>
            ) : null}
            <View style={styles.section}>
              <Text style={styles.title}>灵感描述</Text>
              <Text numberOfLines={2} style={styles.prompt}>
                {example.prompt}
              </Text>
            </View>
            <View style={[styles.section, styles.result]}>
              <Text style={styles.title}>成片效果</Text>
              <View style={styles.film}>
                <VideoPlayerController uri={example.video_url} coverUrl={example.cover_url} style={styles.player} />
              </View>
            </View>
          </View>
          <LinearButton
            text="去做同款"
            width={rpx(686)}
            style={styles.action}
            textStyle={styles.actionText}
            onPress={() => onActionPress?.(example)}
          />
        </View>
      ) : null}
    </RootSheet>
  );
}

const REFERENCE = rpx(100);

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  content: { flexShrink: 1, gap: rpx(32), padding: rpx(32) },
  section: { gap: rpx(16) },
  // On a low screen the film gets smaller, so that nothing has to scroll and the whole sheet can be pulled down.
  result: { flexShrink: 1 },
  title: { fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), fontWeight: 'bold', color: COLORS.text },
  references: { flexDirection: 'row', gap: rpx(16) },
  reference: {
    width: REFERENCE,
    height: REFERENCE,
    borderRadius: rpx(RADII.tile),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  prompt: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(42), color: COLORS.softText },
  film: {
    height: rpx(588),
    flexShrink: 1,
    alignItems: 'center',
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.black,
  },
  player: { width: rpx(340), height: '100%', borderRadius: 0 },
  action: { alignSelf: 'center', marginTop: rpx(8) },
  actionText: { fontSize: rpx(36) },
});
