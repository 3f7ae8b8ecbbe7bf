import { LinearGradient } from 'expo-linear-gradient';
import { useIsFocused } from 'expo-router';
import { Picture } from 'platform/src/picture/Picture';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AiNotice } from '../../components/AiNotice';
import { Header } from '../../components/Header';
import { LinearButton } from '../../components/LinearButton';
import { PageBackground } from '../../components/PageBackground';
import { Text } from '../../components/Text';
import { ViewContainer } from '../../components/ViewContainer';
import type { AiTemplateDetail } from '../../core/api/templateApi';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { optimiseImg } from '../../core/utils/urls';
import { useFormState } from '../../creation/useFormState';
import { TemplateDetailBottomSheet } from './TemplateDetailBottomSheet';
import { TemplateMedia } from './TemplateMedia';
import { templateRpx } from './templateRpx';
import type { TemplateTask } from './templateTask';
import { useTemplateForm } from './useTemplateForm';

type TemplateViewProps = TemplateTask & {
  template: AiTemplateDetail;
  initialIndex: number;
  onOpenForm: () => void;
};

/** Shows the examples in full size, and the form in a sheet. */
export function TemplateView({ template, initialIndex, onOpenForm, ...task }: TemplateViewProps) {
  const { material_media: media, material_desc: description } = template;
  const [index, setIndex] = useFormState('example', initialIndex);
  const [isCovered, setCovered] = useState(false);
  const isFocused = useIsFocused();
  const sheet = useRef<SheetHandle>(null);
  const form = useTemplateForm(template, index, task);

  function openForm() {
    onOpenForm();
    sheet.current?.show();
  }
  return (
    <PageBackground source={null} color={COLORS.black}>
      <BlurredExample thumbnail={media[index]?.thumb_url} />
      <ViewContainer style={styles.page}>
        <Header title={task.title} />
        <TemplateMedia media={media} index={index} onIndexChange={setIndex} isPaused={isCovered || !isFocused} />
        <View style={styles.footer}>
          {description ? (
            <ScrollView style={styles.description}>
              <Text style={styles.descriptionText}>{description}</Text>
            </ScrollView>
          ) : null}
          <LinearButton text="立即做同款" width="100%" onPress={openForm} />
          <AiNotice />
        </View>
      </ViewContainer>
      <TemplateDetailBottomSheet ref={sheet} {...form} onCoveredChange={setCovered} />
    </PageBackground>
  );
}

/** Fills the background, as the example can be smaller than the page. */
const BlurredExample = ({ thumbnail }: { thumbnail?: string }) => (
  <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.background]}>
    <Picture
      source={optimiseImg(thumbnail, templateRpx(90))}
      blurRadius={20}
      contentFit="cover"
      fadesIn
      style={styles.blurredImage}
    />
    <LinearGradient colors={['rgba(0, 0, 0, 0.2)', COLORS.black]} style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  background: { overflow: 'hidden' },
  // Larger than the page, as a blurred image fades out at its edges.
  blurredImage: { flex: 1, opacity: 0.6, transform: 'scale(1.3)' },
  footer: { gap: templateRpx(24), paddingHorizontal: templateRpx(30), paddingTop: templateRpx(24) },
  // Cuts off half a line, which shows that the text scrolls.
  description: { flexGrow: 0, maxHeight: templateRpx(180) },
  descriptionText: { color: COLORS.softText, fontSize: templateRpx(TEXT_SIZES.small), lineHeight: templateRpx(40) },
});
