import { StyleSheet, View } from 'react-native';
import { LinkField } from '../components/LinkField';
import { Text } from '../components/Text';
import { getAppName, getUploadVideoConfig } from '../core/config';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type VideoLinkInputProps = {
  link: string;
  setLink: (link: string) => void;
  tutorialTitle?: string;
  pastesOnTap?: boolean;
  /** Larger buttons. */
  isLarge?: boolean;
};

/** The content of an `ImportCard` for share links, with instructions for the user. */
export function VideoLinkInput({ link, setLink, tutorialTitle = '[教程]', pastesOnTap, isLarge }: VideoLinkInputProps) {
  const {
    pasteLinkHint = '请粘贴抖印、筷手、B沾、小红薯、视频蚝链接到此处',
    tutorialFirstStep = '第一步：在抖印、筷手、B沾、小红薯、视频蚝视频详情页点击分享',
  } = getUploadVideoConfig();
  return (
    <>
      <LinkField
        link={link}
        onChange={setLink}
        hint={pasteLinkHint}
        label="视频链接输入框"
        clearLabel="清除视频链接"
        pastesOnTap={pastesOnTap}
        isLarge={isLarge}
      />
      <View style={styles.tutorial}>
        <Text style={styles.title}>{tutorialTitle}</Text>
        <Text style={styles.step}>{tutorialFirstStep}</Text>
        <Text style={styles.step}>第二步：选择复制链接</Text>
        <Text style={styles.step}>{`第三步：在${getAppName()}对应功能页面，粘贴链接`}</Text>
        <Text style={styles.step}>第四步：等待解析成功提取视频</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  tutorial: {
    marginTop: rpx(28),
    paddingTop: rpx(28),
    gap: rpx(10),
    borderTopWidth: 1,
    borderTopColor: COLORS.line,
  },
  title: { fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(40), fontWeight: 'bold', color: COLORS.text },
  step: { fontSize: rpx(TEXT_SIZES.small), lineHeight: rpx(38), color: COLORS.quietText },
});
