import type { GalleryAsset } from 'platform/src/gallery/gallery';
import type { ColorValue } from 'react-native';
import { MEDIA_KIND_NAMES } from '../mediaKinds';
import { AlbumPicker, type AlbumPickerProps } from './AlbumPicker';
import { MarkBar } from './MarkBar';
import { type Markable, useMarks } from './useMarks';

export type MultiPickerProps<Item extends Markable> = Pick<
  AlbumPickerProps,
  'visible' | 'onClose' | 'kind' | 'pageSize' | 'onOpen'
> & {
  /** The tool needs them in the end. Fewer can be taken over and the others added later. */
  minCount?: number;
  maxCount: number;
  /** How the kind is counted. */
  unit?: '个' | '张';
  /** These start marked, in their order, and come back as they are. */
  initialItems?: readonly Item[];
  confirmText?: string;
  confirmTextColor?: ColorValue;
  /** Makes what the caller gets out of a marked asset. Where that fails, the mark goes again. */
  prepare: (asset: GalleryAsset) => Item | Promise<Item>;
  /** The user confirmed; at least one item. Closing is the caller's. */
  onPick: (items: Item[]) => void;
};

/** Picks several photos, videos or sounds in an order that the user sees. */
export function MultiPicker<Item extends Markable>({
  kind,
  minCount = 1,
  maxCount,
  unit = '个',
  initialItems,
  confirmText = '确定',
  confirmTextColor,
  prepare,
  onPick,
  ...album
}: MultiPickerProps<Item>) {
  const { marks, toggle, remove, confirm } = useMarks({
    isOpen: album.visible,
    initialItems,
    maxCount,
    name: MEDIA_KIND_NAMES[kind],
    unit,
    prepare,
    onPick,
  });

  return (
    <AlbumPicker
      {...album}
      kind={kind}
      hint={`请选择${minCount}-${maxCount}${unit}${MEDIA_KIND_NAMES[kind]}`}
      markedIds={marks.map(({ id }) => id)}
      onPress={toggle}
      footer={
        <MarkBar
          marks={marks.map(({ id, uri, originUri }) =>
            kind === 'audio' ? { id } : { id, picture: { uri, originUri, isVideo: kind === 'video' } },
          )}
          onRemove={remove}
          confirmText={`${confirmText}(${marks.length})`}
          confirmTextColor={confirmTextColor}
          onConfirm={confirm}
        />
      }
    />
  );
}
