import Pencil from 'lucide-react-native/icons/pencil';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDialogCancelButtonProps } from '../../core/config';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/look';
import { rpx } from '../../core/rpx';
import { useVisit } from '../../core/useVisit';
import { CustomButton } from '../CustomButton';
import { LinearButton } from '../LinearButton';
import { PressableDebounce } from '../PressableDebounce';
import { BottomSheet } from '../sheets/BottomSheet';
import { ModalSheet } from '../sheets/InPlaceModalSheet';
import { Text } from '../Text';
import { NameField } from './NameField';
import type { OwnItem } from './useOwnItems';

export type OwnItemActionsHandle = { showMenu: (item: OwnItem) => void; askToDelete: (item: OwnItem) => void };

export type ActionTexts = {
  /** Titles of the dialogs. */
  rename: string;
  remove: string;
  namePlaceholder: string;
};

type OwnItemActionsProps = {
  ref: Ref<OwnItemActionsHandle>;
  texts: ActionTexts;
  /** Resolves to whether it was done. */
  onRename: (id: number, name: string) => Promise<boolean>;
  onRemove: (id: number) => void;
};

/** The menu of a card, and the dialogs that it leads to. A login that has to come first covers them. */
export function OwnItemActions({ ref, texts, onRename, onRemove }: OwnItemActionsProps) {
  const [item, setItem] = useState<OwnItem>();
  const menu = useRef<SheetHandle>(null);
  const renaming = useRef<SheetHandle>(null);
  const deleting = useRef<SheetHandle>(null);
  useImperativeHandle(ref, () => ({
    showMenu(chosen) {
      setItem(chosen);
      menu.current?.show();
    },
    askToDelete(chosen) {
      setItem(chosen);
      deleting.current?.show();
    },
  }));

  function goOn(dialog: SheetHandle | null) {
    menu.current?.hide();
    dialog?.show();
  }
  function remove() {
    deleting.current?.hide();
    if (item) onRemove(item.id);
  }
  return (
    <>
      <BottomSheet ref={menu}>
        <View style={styles.menu}>
          <MenuRow text="重命名" Icon={Pencil} onPress={() => goOn(renaming.current)} />
          <MenuRow text="删除" Icon={Trash2} color={COLORS.danger} onPress={() => goOn(deleting.current)} />
        </View>
      </BottomSheet>

      <ModalSheet ref={renaming} title={texts.rename} exposeChildrenToAccessibility>
        {item ? (
          <RenameForm
            name={item.name}
            placeholder={texts.namePlaceholder}
            onRename={(name) => onRename(item.id, name)}
            onDone={() => renaming.current?.hide()}
          />
        ) : null}
      </ModalSheet>

      <ModalSheet
        ref={deleting}
        title={texts.remove}
        showClose={false}
        hideOnPress={false}
        exposeChildrenToAccessibility
      >
        <Text style={styles.question}>确定要删除「{item?.name}」吗？删除后无法恢复。</Text>
        <View style={styles.buttons}>
          <CustomButton
            text="取消"
            width={rpx(272)}
            {...getDialogCancelButtonProps()}
            onPress={() => deleting.current?.hide()}
          />
          <LinearButton text="删除" width={rpx(272)} onPress={remove} />
        </View>
      </ModalSheet>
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

type RenameFormProps = {
  name: string;
  placeholder: string;
  onRename: (name: string) => Promise<boolean>;
  onDone: () => void;
};

function RenameForm({ name, placeholder, onRename, onDone }: RenameFormProps) {
  const [text, setText] = useState(name);
  const [isSaving, setSaving] = useState(false);
  const visit = useVisit();

  async function save() {
    const wanted = text.trim();
    if (!wanted) return;
    const signal = visit.current;
    setSaving(true);
    const isDone = await onRename(wanted);
    if (signal?.aborted) return;
    setSaving(false);
    if (isDone) onDone();
  }
  return (
    <>
      <View style={styles.name}>
        <NameField autoFocus name={text} placeholder={placeholder} onChange={setText} />
      </View>
      <LinearButton text="确定" width="100%" disabled={isSaving} onPress={save} />
    </>
  );
}

const styles = StyleSheet.create({
  menu: { paddingBottom: rpx(40) },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(24), height: rpx(100), paddingHorizontal: rpx(50) },
  rowText: { fontSize: rpx(TEXT_SIZES.label) },
  question: {
    flex: 1,
    color: COLORS.softText,
    fontSize: rpx(TEXT_SIZES.label),
    lineHeight: rpx(46),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  name: { flexGrow: 1, justifyContent: 'center' },
});
