import WandSparkles from 'lucide-react-native/icons/wand-sparkles';
import { type ReactNode, type Ref, useRef } from 'react';
import { ActivityIndicator, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import type { SheetHandle } from '../../core/config.types';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { FramedButton } from '../FramedButton';
import { LinearButton } from '../LinearButton';
import { SectionHeading } from '../SectionHeading';
import { BottomSheet } from '../sheets/BottomSheet';
import { useForwardedSheet } from '../sheets/useForwardedSheet';
import { Text } from '../Text';
import { Warning } from '../Warning';
import type { TextStreamRequest } from './streamText';
import { useStreamedText } from './useStreamedText';

type StreamedTextSheetProps = {
  ref?: Ref<SheetHandle>;
  title: string;
  closeLabel: string;
  /** The input fields above the result. */
  children: ReactNode;
  resultName: string;
  /** Shown until there is a result. */
  hint: string;
  startText: string;
  runningText: string;
  /** A second line of text while the result is being generated. */
  waitText?: string;
  request: TextStreamRequest;
  canStart: boolean;
  /** Maximum length of a result that can be used. */
  limit: number;
  /** Default: the number of characters. */
  countText?: (text: string) => number;
  onUse: (text: string) => void;
};

/** Generates a text with a model, and shows it while it arrives. Closing the sheet stops the generation. */
export function StreamedTextSheet({
  ref,
  title,
  closeLabel,
  children,
  resultName,
  hint,
  startText,
  runningText,
  waitText,
  request,
  canStart,
  limit,
  countText = (value) => value.length,
  onUse,
}: StreamedTextSheetProps) {
  const scrollView = useRef<ScrollViewInstance>(null);
  /** Until the user touches the text. */
  const isAutoScrolling = useRef(false);
  const { status, text, reason, generate, reset } = useStreamedText();
  const { sheet, hide } = useForwardedSheet(ref, reset);
  const isTooLong = countText(text) > limit;
  const start = () => {
    isAutoScrolling.current = true;
    generate(request);
  };

  return (
    <BottomSheet
      ref={sheet}
      title={title}
      closeLabel={closeLabel}
      headerStyle={styles.header}
      // A fixed height, so that the sheet does not grow with the text.
      contentContainerStyle={styles.content}
      onHide={reset}
    >
      <ScrollView
        ref={scrollView}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.body}
        contentContainerStyle={styles.bodyContent}
        onTouchStart={() => {
          isAutoScrolling.current = false;
        }}
        onContentSizeChange={() => isAutoScrolling.current && scrollView.current?.scrollToEnd({ animated: false })}
      >
        {children}
        <SectionHeading title={resultName} />
        <View style={styles.result}>
          {text ? (
            <Text selectable style={styles.text}>
              {text}
            </Text>
          ) : null}
          {text ? null : (
            <View style={styles.placeholder}>
              {status === 'running' ? (
                <ActivityIndicator color={COLORS.highlight} />
              ) : (
                <WandSparkles size={rpx(64)} color={COLORS.dimText} />
              )}
              <Text style={styles.hint}>{status === 'running' ? '请勿离开!预计30S内生成' : hint}</Text>
              {status === 'running' && waitText ? <Text style={styles.hint}>{waitText}</Text> : null}
            </View>
          )}
        </View>
        {reason ? <Warning text={reason} /> : null}
        {isTooLong ? <Warning text={`${resultName}超出 ${limit} 字，请重新生成`} /> : null}
      </ScrollView>
      <View style={styles.actions}>
        {status === 'success' ? (
          <>
            <FramedButton text="重新生成" disabled={!canStart} style={styles.action} onPress={start} />
            <View style={styles.action}>
              <LinearButton
                text="去使用"
                width="100%"
                disabled={isTooLong}
                onPress={() => {
                  onUse(text);
                  hide();
                }}
              />
            </View>
          </>
        ) : (
          <LinearButton
            text={{ idle: startText, running: runningText, error: '重新生成' }[status]}
            width="100%"
            disabled={!canStart || status === 'running'}
            onPress={start}
          />
        )}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { height: '78%' },
  header: { paddingTop: rpx(36), paddingBottom: rpx(28) },
  body: { flex: 1 },
  bodyContent: { flexGrow: 1, gap: rpx(16), paddingHorizontal: rpx(30), paddingBottom: rpx(20) },
  result: {
    flexGrow: 1,
    minHeight: rpx(200),
    padding: rpx(24),
    borderRadius: rpx(RADII.card),
    backgroundColor: COLORS.raised,
  },
  text: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), lineHeight: rpx(44) },
  placeholder: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: rpx(16) },
  hint: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small) },
  actions: { flexDirection: 'row', gap: rpx(20), paddingHorizontal: rpx(30), paddingVertical: rpx(20) },
  action: { flex: 1 },
});
