import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Info from 'lucide-react-native/icons/info';
import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CoverPicture } from '../components/CoverPicture';
import { type OwnItemKind, OwnItemsPage } from '../components/ownItems/OwnItemsPage';
import { usePickedItems } from '../components/ownItems/usePickedItems';
import { BottomSheet } from '../components/sheets/BottomSheet';
import { Text } from '../components/Text';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { DigitalHumanItem } from './digitalHumanApi';
import { DigitalHumanStatus, useDigitalHumans } from './useDigitalHumans';

const DIGITAL_HUMANS: OwnItemKind<DigitalHumanItem> = {
  texts: {
    title: '全部数字人',
    add: '添加数字人',
    rename: '重命名数字人',
    namePlaceholder: '请输入数字人名称',
    remove: '是否删除数字人',
  },
  addPage: '/(digitalHuman)/upload',
  sizes: { columns: [2, 3], minWidth: 300, side: 21, gap: 20, picture: 306, foot: 88 },
  getState({ status }) {
    if (status === DigitalHumanStatus.READY) return 'ready';
    return status === DigitalHumanStatus.FAILED ? 'failed' : 'other';
  },
};

/** 全部数字人: the built-in digital humans and the user's own. */
export function DigitalHumanListScreen() {
  const list = useDigitalHumans();
  const preview = useRef<SheetHandle>(null);
  const [previewed, setPreviewed] = useState<DigitalHumanItem>();
  const imageUrl = previewed?.image_url || previewed?.avatar;

  function openPreview(item: DigitalHumanItem) {
    setPreviewed(item);
    preview.current?.show();
  }
  return (
    <>
      <OwnItemsPage
        kind={DIGITAL_HUMANS}
        list={list}
        renderImage={renderImage}
        onOpen={openPreview}
        onPick={(digitalHuman) => usePickedItems.setState({ digitalHuman })}
      >
        <View style={styles.tip}>
          <Info size={rpx(26)} color={COLORS.quietText} />
          <Text style={styles.tipText}>系统提供的数字人仅供在本app内使用，请勿转发到外部</Text>
        </View>
      </OwnItemsPage>
      <BottomSheet
        ref={preview}
        title={previewed?.name}
        fullScreen
        closeIconPosition="left"
        backgroundStyle={styles.preview}
        contentContainerStyle={styles.preview}
      >
        {imageUrl ? (
          <CoverPicture uri={imageUrl} fadesIn contentFit="contain" style={styles.previewImage} />
        ) : (
          <Text style={styles.noImage}>暂无图片</Text>
        )}
      </BottomSheet>
    </>
  );
}

const IMAGE_WIDTH = rpx(344);

const renderImage = ({ avatar, image_url, status }: DigitalHumanItem) => (
  <>
    <CoverPicture
      uri={avatar || image_url}
      width={IMAGE_WIDTH}
      fadesIn
      blurRadius={status === DigitalHumanStatus.IN_PROGRESS ? 12 : 0}
    />
    {status === DigitalHumanStatus.IN_PROGRESS ? (
      <StatusOverlay>
        <ActivityIndicator color={COLORS.text} />
        <Text style={styles.status}>定制中</Text>
      </StatusOverlay>
    ) : null}
    {status === DigitalHumanStatus.FAILED ? (
      <StatusOverlay>
        <CircleAlert size={rpx(48)} color={COLORS.danger} />
        <Text style={[styles.status, styles.failed]}>生成失败</Text>
      </StatusOverlay>
    ) : null}
  </>
);

/** Dims the image, and shows its status on a darker panel that is readable above any image. */
const StatusOverlay = ({ children }: { children: ReactNode }) => (
  <View style={styles.overlay}>
    <View style={styles.panel}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  tip: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), marginTop: rpx(20), marginHorizontal: rpx(21) },
  tipText: { flex: 1, color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
  preview: { backgroundColor: COLORS.black },
  previewImage: { width: '100%', height: '70%', marginTop: 'auto', marginBottom: 'auto' },
  noImage: { marginVertical: 'auto', color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.body), textAlign: 'center' },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  panel: {
    alignItems: 'center',
    gap: rpx(14),
    paddingHorizontal: rpx(28),
    paddingVertical: rpx(20),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.scrim,
  },
  status: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.small) },
  failed: { opacity: 0.6 },
});
