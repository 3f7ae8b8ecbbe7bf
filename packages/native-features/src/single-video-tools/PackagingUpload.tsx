/*
 * Shows a two-tab card that takes a video either from the album or from a pasted share link. It is
 * fully controlled: the parent owns the active tab and the link text, and the card only reports
 * presses and edits. The active tab decides which body is mounted, the album entrance or the link
 * input. Typing, pasting and clearing all go through the same `setLink`, so a parent that wraps it
 * sees each of these changes.
 */
import { getStringAsync } from 'expo-clipboard';
import { Image } from 'expo-image';
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import importPicture from '../assets/images/batch-upload/import_video.webp';
import { CloseIcon } from '../components/icons';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { getAppName, getUploadVideoConfig } from '../core/config';
import { rpx } from '../core/rpx';
import { RequestPhotoPermission } from '../media/RequestPhotoPermission';

export type ImportMode = 'local' | 'link';

type PackagingUploadProps = {
  /**
   * Must be held by the parent, because a tab press changes nothing here until this prop comes
   * back with the new value.
   */
  inputMode: ImportMode;
  onInputModeChange: (mode: ImportMode) => void;
  /**
   * Called from the album entrance, which hands its press to `RequestPhotoPermission` together
   * with the `videoRead` permission. It should open the album and not ask for access itself.
   */
  onUpload: () => void;
  /**
   * The raw text of the input, which may hold a whole share message around the address. It lives
   * in the parent because the input unmounts on the local tab, and its text would otherwise be
   * lost on a tab switch.
   */
  link: string;
  setLink: (text: string) => void;
};

/**
 * The order here is the order on screen. `as const` keeps each `mode` a literal type; as a plain
 * `string` it could not be passed to `onInputModeChange`.
 */
const TABS = [
  { mode: 'local', name: '本地上传' },
  { mode: 'link', name: '链接提取' },
] as const;

/** The two ways to a video, as a card with a tab for each. */
export const PackagingUpload = ({ inputMode, onInputModeChange, onUpload, link, setLink }: PackagingUploadProps) => (
  <View>
    <View accessibilityRole="tablist" style={styles.tabs}>
      {TABS.map(({ mode, name }) => {
        // Drives the look and the accessibility state together, so what a screen reader announces
        // can't drift from the highlighted tab.
        const isActive = mode === inputMode;
        return (
          <Pressable
            key={mode}
            accessibilityRole="tab"
            aria-selected={isActive}
            style={[styles.tab, isActive && styles.activeTab]}
            onPress={() => onInputModeChange(mode)}
          >
            <Text style={[styles.tabName, isActive && styles.activeTabName]}>{name}</Text>
          </Pressable>
        );
      })}
    </View>
    {inputMode === 'link' ? <LinkInput link={link} setLink={setLink} /> : <AlbumEntrance onPress={onUpload} />}
  </View>
);

/**
 * The whole area is one button with its own label, so the picture and texts inside need no
 * handlers. The 30 minutes in the hint are plain text and check nothing; a changed limit has to be
 * edited here too.
 */
const AlbumEntrance = ({ onPress }: { onPress: () => void }) => (
  <RequestPhotoPermission
    permission="videoRead"
    showAuthorizationPrompt
    accessibilityRole="button"
    accessibilityLabel="导入原视频"
    style={[styles.body, styles.entrance]}
    onPress={onPress}
  >
    <Image source={importPicture} style={styles.picture} />
    <Text style={styles.title}>导入原视频</Text>
    <Text style={styles.hint}>请上传30分钟以内视频</Text>
  </RequestPhotoPermission>
);

/**
 * Edits the link without a copy of its own: the input shows `link`, and the paste and clear
 * buttons replace the entire text instead of inserting at the cursor. The clear button exists only
 * while there is text to clear.
 */
function LinkInput({ link, setLink }: Pick<PackagingUploadProps, 'link' | 'setLink'>) {
  // The defaults apply only where the config leaves a field undefined; an empty string from the
  // config would be shown as it is. Only the first tutorial step can be replaced, while the other
  // three are fixed apart from the app's name.
  const {
    pasteLinkHint = '请粘贴抖印、筷手、B沾、小红薯、视频蚝链接到此处',
    tutorialFirstStep = '第一步：在抖印、筷手、B沾、小红薯、视频蚝视频详情页点击分享',
  } = getUploadVideoConfig();
  // Reading fails when the user forbids it; the text then stays as it is.
  const paste = () => getStringAsync().then(setLink, () => {});
  return (
    <View style={styles.body}>
      <Text style={styles.label}>视频链接</Text>
      <TextInput
        multiline
        value={link}
        placeholder={pasteLinkHint}
        placeholderTextColor="#6A6F77"
        accessibilityLabel="视频链接输入框"
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        allowFontScaling={false}
        style={styles.input}
        onChangeText={setLink}
      />
      <View style={styles.inputActions}>
        <PressableDebounce accessibilityRole="button" style={styles.paste} onPress={paste}>
          <Text style={styles.pasteText}>粘贴链接</Text>
        </PressableDebounce>
        {link ? (
          <PressableDebounce accessibilityRole="button" accessibilityLabel="清除视频链接" onPress={() => setLink('')}>
            <CloseIcon width={rpx(72)} height={rpx(72)} color="#97A0A7" />
          </PressableDebounce>
        ) : null}
      </View>
      <View style={styles.tutorial}>
        <Text style={styles.label}>[教程]</Text>
        <Text style={styles.step}>{tutorialFirstStep}</Text>
        <Text style={styles.step}>第二步：选择复制链接</Text>
        <Text style={styles.step}>{`第三步：在${getAppName()}对应功能页面，粘贴链接`}</Text>
        <Text style={styles.step}>第四步：等待解析成功提取视频</Text>
      </View>
    </View>
  );
}

/**
 * Shared by the active tab and the body below it, so that the two look like one connected surface.
 * Change both through this constant.
 */
const CARD = '#1D1E22';

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: rpx(100),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
  },
  activeTab: { backgroundColor: CARD },
  tabName: { fontSize: rpx(30), color: '#97A0A7' },
  activeTabName: { fontWeight: 'bold', color: '#3DE4FF' },
  body: {
    padding: rpx(32),
    borderBottomLeftRadius: rpx(24),
    borderBottomRightRadius: rpx(24),
    backgroundColor: CARD,
  },
  entrance: { height: rpx(450), alignItems: 'center', justifyContent: 'center', gap: rpx(12) },
  picture: { width: rpx(200), height: rpx(168), marginBottom: rpx(16) },
  title: { fontSize: rpx(34), lineHeight: rpx(48), fontWeight: 'bold', color: '#fff' },
  hint: { fontSize: rpx(26), lineHeight: rpx(38), color: '#97A0A7' },
  label: { fontSize: rpx(28), lineHeight: rpx(40), fontWeight: 'bold', color: '#fff' },
  input: {
    height: rpx(200),
    marginTop: rpx(16),
    padding: rpx(20),
    borderRadius: rpx(16),
    fontSize: rpx(28),
    lineHeight: rpx(40),
    textAlignVertical: 'top',
    color: '#fff',
    backgroundColor: '#2B2C33',
  },
  inputActions: {
    height: rpx(104),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  paste: {
    height: rpx(72),
    justifyContent: 'center',
    paddingHorizontal: rpx(32),
    borderRadius: rpx(36),
    backgroundColor: '#383D47',
  },
  pasteText: { fontSize: rpx(28), color: '#fff' },
  tutorial: { paddingTop: rpx(28), borderTopWidth: 1, borderTopColor: '#343741' },
  step: { paddingTop: rpx(10), fontSize: rpx(26), lineHeight: rpx(38), color: '#97A0A7' },
});
