import { Keyboard } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { LinkField } from '../components/LinkField';
import { PressableDebounce } from '../components/PressableDebounce';
import { TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type CloudLinkCardProps = { link: string; onChange: (link: string) => void; onParse: (link: string) => void };

/** Input for the share link of a cloud drive. */
export const CloudLinkCard = ({ link, onChange, onParse }: CloudLinkCardProps) => (
  <LinkField
    link={link}
    onChange={onChange}
    appendsOnPaste
    hint="请输入百度网盘链接"
    label="百度网盘链接"
    pasteLabel="粘贴网盘链接"
    clearLabel="清空网盘链接"
  >
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel="解析百度网盘链接"
      onPress={() => {
        // The keyboard would cover the episodes.
        Keyboard.dismiss();
        onParse(link.trim());
      }}
    >
      <LinearButton
        text="一键解析"
        pressable={false}
        width={rpx(200)}
        height={rpx(72)}
        textStyle={{ fontSize: rpx(TEXT_SIZES.body) }}
      />
    </PressableDebounce>
  </LinkField>
);
