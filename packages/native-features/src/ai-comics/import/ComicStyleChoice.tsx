import Expand from 'lucide-react-native/icons/expand';
import { removeSignature } from 'platform/src/files/signedUrl';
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
import { type ComicForm, CUSTOM_STYLE_NAME, findStyle, getPresets, isCustomStyle } from './comicForm';
import { ReferenceSheet } from './ReferenceSheet';

type ComicStyleChoiceProps = Pick<ComicForm, 'style' | 'reference'> & {
  config: AiComicConfig;
  onChange: (changes: Partial<ComicForm>) => void;
};

/** Lets the user select a style of the service, or the style of an uploaded image. */
export function ComicStyleChoice({ config, style, reference, onChange }: ComicStyleChoiceProps) {
  const previewSheet = useRef<SheetHandle>(null);
  const [previewedStyle, setPreviewedStyle] = useState<AiComicStyle>();
  const referenceSheet = useRef<SheetHandle>(null);
  const selectedStyle = findStyle(config.styles, style);

  function open(sheet: RefObject<SheetHandle | null>) {
    dismissKeyboard();
    sheet.current?.show();
  }
  return (
    <>
      <HorizontalScroll accessibilityRole="radiogroup">
        {config.custom_style_reference_supported ? (
          <PictureOption
            name={CUSTOM_STYLE_NAME}
            picture={reference || undefined}
            isSelected={isCustomStyle({ style, reference })}
            onPress={() => open(referenceSheet)}
          />
        ) : null}
        {getPresets(config).map((preset) => (
          <View key={removeSignature(preset.image_url)}>
            <PictureOption
              name={preset.name}
              picture={preset.image_url}
              isSelected={preset === selectedStyle}
              onPress={() => onChange({ style: preset.image_url })}
            />
            <CornerButton
              label={`预览${preset.name}画风`}
              onPress={() => {
                setPreviewedStyle(preset);
                open(previewSheet);
              }}
            >
              <Expand size={rpx(24)} color={COLORS.text} />
            </CornerButton>
          </View>
        ))}
      </HorizontalScroll>
      <BottomSheet ref={previewSheet} title="画风预览" closeLabel="关闭画风预览">
        {previewedStyle ? (
          <View style={styles.preview}>
            <CoverPicture uri={previewedStyle.image_url} fadesIn style={styles.large} />
            <Text numberOfLines={1} style={styles.largeName}>
              {previewedStyle.name}
            </Text>
            <LinearButton
              text="使用此画风"
              width="100%"
              onPress={() => {
                onChange({ style: previewedStyle.image_url });
                previewSheet.current?.hide();
              }}
            />
          </View>
        ) : null}
      </BottomSheet>
      <ReferenceSheet
        ref={referenceSheet}
        reference={reference}
        onConfirm={(url) => onChange({ style: url, reference: url })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  preview: { flexShrink: 1, gap: rpx(28), paddingHorizontal: rpx(30), paddingBottom: rpx(34) },
  // Shrinks on small screens.
  large: {
    height: rpx(1000),
    flexShrink: 1,
    aspectRatio: 2 / 3,
    alignSelf: 'center',
    borderRadius: rpx(RADII.card),
  },
  largeName: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), lineHeight: rpx(42), textAlign: 'center' },
});
