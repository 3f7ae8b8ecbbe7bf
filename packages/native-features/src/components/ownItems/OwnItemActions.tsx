import Pencil from 'lucide-react-native/icons/pencil';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { PressableDebounce } from '../PressableDebounce';
import { BottomSheet } from '../sheets/BottomSheet';
import { ModalSheet } from '../sheets/ModalSheet';
import { QuestionDialog } from '../sheets/QuestionDialog';
import { Text } from '../Text';
import { RenameForm } from './RenameForm';
import type { OwnItem } from './useOwnItems';

export type OwnItemActionsHandle = { showMenu: (item: OwnItem) => void; confirmDelete: (item: OwnItem) => void };

export type ActionTexts = {
  /** Titles of the dialogs. */
  rename: string;
  remove: string;
  namePlaceholder: string;
};

type OwnItemActionsProps = {
  ref: Ref<OwnItemActionsHandle>;
  texts: ActionTexts;
  /** Resolves to whether the item was renamed. */
  onRename: (id: number, name: string) => Promise<boolean>;
  onRemove: (id: number) => void;
};

/** The menu of a card, and the dialogs to rename and delete its item. */
export function OwnItemActions({ ref, texts, onRename, onRemove }: OwnItemActionsProps) {
  const [item, setItem] = useState<OwnItem>();
  const menu = useRef<SheetHandle>(null);
  const renameDialog = useRef<SheetHandle>(null);
  const deleteDialog = useRef<SheetHandle>(null);
  useImperativeHandle(ref, () => ({
    showMenu(selected) {
      setItem(selected);
      menu.current?.show();
    },
    confirmDelete(selected) {
      setItem(selected);
      deleteDialog.current?.show();
    },
  }));

  function openDialog(dialog: SheetHandle | null) {
    menu.current?.hide();
    dialog?.show();
  }
  return (
    <>
      <BottomSheet ref={menu} label={`管理${item?.name}`}>
        <View style={styles.menu}>
          <MenuRow text="重命名" Icon={Pencil} onPress={() => openDialog(renameDialog.current)} />
          <MenuRow text="删除" Icon={Trash2} color={COLORS.danger} onPress={() => openDialog(deleteDialog.current)} />
        </View>
      </BottomSheet>

      <ModalSheet ref={renameDialog} title={texts.rename}>
        {item ? (
          <RenameForm
            name={item.name}
            placeholder={texts.namePlaceholder}
            onRename={(name) => onRename(item.id, name)}
            onDone={() => renameDialog.current?.hide()}
          />
        ) : null}
      </ModalSheet>

      <QuestionDialog
        ref={deleteDialog}
        title={texts.remove}
        text={`确定要删除「${item?.name}」吗？删除后无法恢复。`}
        confirmText="删除"
        onConfirm={() => item && onRemove(item.id)}
      />
    </>
  );
}

type MenuRowProps = { text: string; Icon: typeof Pencil; color?: string; onPress: () => void };

const MenuRow = ({ text, Icon, color = COLORS.text, onPress }: MenuRowProps) => (
  <PressableDebounce accessibilityRole="button" onPress={onPress} style={styles.row}>
    <Icon size={rpx(36)} color={color} />
    <Text style={[styles.rowText, { color }]}>{text}</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  menu: { paddingBottom: rpx(40) },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(24), height: rpx(100), paddingHorizontal: rpx(50) },
  rowText: { fontSize: rpx(TEXT_SIZES.label) },
});
