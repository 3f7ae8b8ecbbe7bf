import Expand from 'lucide-react-native/icons/expand';
import { dismissKeyboard } from 'platform/src/keyboard/keyboard';
import { type RefObject, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { HorizontalScroll } from '../../components/HorizontalScroll';
import { LinearButton } from '../../components/LinearButton';
import { CornerButton } from '../../components/ownItems/OwnItemCard';
import { PictureOption } from '../../components/PictureOption';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { Text } from '../../components/Text';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { AiComicConfig, AiComicStyle } from '../aiComicApi';
import { type ComicForm, getPresets, isOwnStyle, OWN_STYLE } from './comicForm';
import { ReferenceSheet } from './ReferenceSheet';

type ComicStyleChoiceProps = Pick<ComicForm, 'style' | 'reference'> & {
  config: AiComicConfig;
  onChange: (choice: Partial<ComicForm>) => void;
};

/** How the comic is drawn: like one of the styles on offer, or like a picture of the user's own. */
export function ComicStyleChoice({ config, style, reference, onChange }: ComicStyleChoiceProps) {
  const previewSheet = useRef<SheetHandle>(null);
  const [previewed, setPreviewed] = useState<AiComicStyle>();
  const referenceSheet = useRef<SheetHandle>(null);

  function open(sheet: RefObject<SheetHandle | null>) {
    dismissKeyboard();
    sheet.current?.show();
  }
  return (
    <>
      <HorizontalScroll accessibilityRole="radiogroup">
        {config.custom_style_reference_supported ? (
          <PictureOption
            name={OWN_STYLE}
            picture={reference || undefined}
            isChosen={isOwnStyle({ style, reference })}
            onPress={() => open(referenceSheet)}
          />
        ) : null}
        {getPresets(config).map((preset) => (
          <View key={preset.image_url}>
            <PictureOption
              name={preset.name}
              picture={preset.image_url}
              isChosen={style === preset.image_url}
              onPress={() => onChange({ style: preset.image_url })}
            />
            <CornerButton
              label={`预览${preset.name}画风`}
              onPress={() => {
                setPreviewed(preset);
                open(previewSheet);
              }}
            >
              <Expand size={rpx(24)} color={COLORS.text} />
            </CornerButton>
          </View>
        ))}
      </HorizontalScroll>
      <BottomSheet ref={previewSheet} title="画风预览" closeLabel="关闭画风预览">
        {previewed ? (
          <View style={styles.preview}>
            <CoverPicture address={previewed.image_url} fadesIn style={styles.large} />
            <Text numberOfLines={1} style={styles.largeName}>
              {previewed.name}
            </Text>
            <LinearButton
              text="使用此画风"
              width="100%"
              onPress={() => {
                onChange({ style: previewed.image_url });
                previewSheet.current?.hide();
              }}
            />
          </View>
        ) : null}
      </BottomSheet>
      <ReferenceSheet
        ref={referenceSheet}
        reference={reference}
        onConfirm={(picture) => onChange({ style: picture, reference: picture })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  preview: { flexShrink: 1, gap: rpx(28), paddingHorizontal: rpx(30), paddingBottom: rpx(34) },
  // Gets smaller on a low screen.
  large: {
    height: rpx(1000),
    flexShrink: 1,
    aspectRatio: 2 / 3,
    alignSelf: 'center',
    borderRadius: rpx(RADII.card),
  },
  largeName: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), textAlign: 'center' },
});
