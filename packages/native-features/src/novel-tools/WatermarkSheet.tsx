import { useQuery } from '@tanstack/react-query';
import { type Ref, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { BottomSheet } from '../components/sheets/BottomSheet';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import { getMarkHistoryApi } from '../core/api/toolsApi';
import type { SheetHandle } from '../core/config.types';
import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { rpx } from '../core/theme/rpx';
import { checkWatermarkText } from '../creation-settings/watermark/checkWatermarkText';
import { WatermarkFields } from '../creation-settings/watermark/WatermarkFields';
import type { WatermarkForm } from '../creation-settings/watermark/watermarkForm';

type WatermarkFormProps = { watermark: WatermarkForm; onConfirm: (watermark: WatermarkForm) => void };

/** The settings of the watermark. The service checks its text before they are saved. */
export function WatermarkSheet({ ref, onConfirm, ...props }: WatermarkFormProps & { ref?: Ref<SheetHandle> }) {
  const { sheet, hide } = useForwardedSheet(ref);
  return (
    <BottomSheet ref={sheet} title="水印设置">
      <Form
        {...props}
        onConfirm={(watermark) => {
          onConfirm(watermark);
          hide();
        }}
      />
    </BottomSheet>
  );
}

/** Mounts when the sheet opens, so it starts with the saved watermark. */
function Form({ watermark, onConfirm }: WatermarkFormProps) {
  const [form, setForm] = useState(watermark);
  const abortSignal = useAbortSignal();
  const { data } = useQuery({ queryKey: ['watermarkHistory'], queryFn: getMarkHistoryApi });

  async function confirm() {
    const signal = abortSignal.current;
    if (await checkWatermarkText(form.watermarkText, () => !signal?.aborted)) onConfirm(form);
  }
  return (
    <>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.form}
        contentContainerStyle={styles.fields}
      >
        <WatermarkFields
          form={form}
          recentTexts={data?.data.list ?? []}
          onChange={(changes) => setForm((current) => ({ ...current, ...changes }))}
        />
      </ScrollView>
      <View style={styles.button}>
        <LinearButton text="确认" width={rpx(630)} onPress={confirm} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  form: { height: rpx(860) },
  fields: { gap: rpx(20), paddingHorizontal: rpx(20) },
  button: { alignItems: 'center', paddingVertical: rpx(24) },
});
