import Palette from 'lucide-react-native/icons/palette';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockHeading } from '../components/BlockHeading';
import { PICTURE_OPTION_HEIGHT } from '../components/PictureOption';
import { SettingsItem } from '../components/SettingsItem';
import { StyleCards } from '../components/StyleCards';
import type { SheetHandle } from '../core/config.types';
import { rpx } from '../core/theme/rpx';
import { ChoiceRow } from '../creation-settings/ChoiceRows';
import type { NovelPage } from './novelSettings';
import { WatermarkSheet } from './WatermarkSheet';

const YES_OR_NO = [
  { label: '是', value: 1 as const },
  { label: '否', value: 0 as const },
];

export const RewriteRow = ({ settings: { rewrite }, change }: NovelPage) => (
  <ChoiceRow title="智能改写原文" choices={YES_OR_NO} chosen={rewrite} onChoose={(next) => change({ rewrite: next })} />
);

export function WatermarkRow({ settings: { watermark }, change }: NovelPage) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem
        title="水印"
        rightTxt={watermark.watermarkText ? '已设置' : '默认设置'}
        onPress={() => sheet.current?.show()}
      />
      <WatermarkSheet ref={sheet} watermark={watermark} onConfirm={(next) => change({ watermark: next })} />
    </>
  );
}

type LookChoiceProps = {
  title: string;
  /** What lies below keeps its place. */
  isLoading: boolean;
  looks: readonly { name: string; picture: string }[];
  /** Its place, counted from 1. */
  chosen: number;
  onChoose: (place: number) => void;
};

/** What the video will look like, chosen by a picture. */
export const LookChoice = ({ title, isLoading, looks, chosen, onChoose }: LookChoiceProps) =>
  isLoading || looks.length > 0 ? (
    <View style={styles.looks}>
      <BlockHeading icon={Palette} title={title} />
      <View style={styles.cards}>
        <StyleCards
          list={looks.map(({ name, picture }, index) => ({ id: index + 1, name, cover_url: picture }))}
          selectedId={chosen}
          onSelect={({ id }) => onChoose(Number(id))}
        />
      </View>
    </View>
  ) : null;

const styles = StyleSheet.create({ looks: { gap: rpx(20) }, cards: { minHeight: PICTURE_OPTION_HEIGHT } });
